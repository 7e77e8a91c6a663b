#pragma once

#include "engine_core/engine_core.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// Texts from the server, together with the number of the layout in which to show them:
//
//     {"layout": 2, "strings": ["sale_title", "sale_text"]}
//
// The whole text and each of its strings can also be keys of the language dictionary.
struct LayoutString {
    int64_t layout = 0;  // counted from 1; 0 without a layout
    List<std::string> strings = List<std::string>::Empty();
    bool timerInvisible = false;

    // If the text can't be read, `layout` is 0.
    static LayoutString Parse(const std::string& text);
};
RECORD(LayoutString, layout, strings, timerInvisible)

class LayoutStringFormatUI : public Component {
public:
    // The texts below each take the strings in their order; those without one are hidden.
    List<Link<SceneObject>> layouts;

    void Open(const LayoutString& content);
    // Also takes plain text, which gets the first layout. An empty text hides the object.
    void OpenText(const std::string& text);
};

}  // namespace engine_core::common_ui
