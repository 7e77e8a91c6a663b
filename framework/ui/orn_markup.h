#pragma once

#include "framework/framework.h"
#include "platform/math/vector.h"

namespace framework {

// Turns the tags of the game's texts into those that labels draw; see OrnTextUI.
struct OrnMarkup {
    // What a replacement tag stands for; none leaves it as it is.
    using Replace = std::function<Optional<std::string>(const std::string& name,
                                                        const std::map<std::string, std::string>& arguments)>;
    struct Ruby {
        float lineHeight = 2;
        float scale = 0.5f;
        float characterSpacing = 0;
        // Of the label where its letters shrink to fit, else none.
        Optional<Vector2> fitInto = {};
        std::function<Vector2(std::string_view text)> measure;
    };

    // Without one, its tags are no tags.
    Replace replace = {};
    Optional<Ruby> ruby = {};

    std::string Read(std::string_view text) const;
};

}  // namespace framework
