#pragma once

#include "engine_core/engine_core.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// Texts of the server with the layout that it chose for them:
//
//     {"layout": 2, "strings": ["sale_title", "sale_text"]}
//
// The whole may stand in the language dictionary under a key, and so may each of its texts.
struct LayoutString {
    int64_t layout = 0;  // counts from 1; 0: none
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
