#pragma once

#include "framework/framework.h"

namespace framework {

// Turns the tags of the game's texts into those that labels draw; see OrnTextUI.
struct OrnMarkup {
    // Returns the text for a replacement tag. No value leaves the tag as it is.
    using Replace = std::function<Optional<std::string>(const std::string& name,
                                                        const std::map<std::string, std::string>& arguments)>;
    // Lengths are in em, so that readings stay above their words whatever size the letters get.
    struct Ruby {
        float lineHeight = 2;
        float scale = 0.5f;
        float characterSpacing = 0;
        std::function<float(std::string_view text)> widthOf;
    };

    // Without these functions, their tags are shown like normal text.
    Replace replace = {};
    Optional<Ruby> ruby = {};

    std::string Read(std::string_view text) const;
};

}  // namespace framework
