#pragma once

#include "engine_core/common_ui/lists/part_list.h"
#include "engine_core/common_ui/taps.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::common_ui {

// A text of the server: headings, paragraphs, pictures and buttons below each other, each made from the template of its
// kind.
class CustomHtmlView : public Component, public TapTarget {
public:
    void Show(const std::string& html);

private:
    void Bind(SceneObject& part, const std::string& action);

    Link<ScrollView> scroll;
    Link<PartList> parts;
    Link<SceneObject> textPart;
    Link<SceneObject> headingPart;
    Link<SceneObject> picturePart;
    Link<SceneObject> buttonPart;
};

}  // namespace engine_core::common_ui
