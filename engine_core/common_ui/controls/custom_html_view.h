#pragma once

#include "engine_core/common_ui/lists/part_list.h"
#include "engine_core/common_ui/taps.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::common_ui {

// Shows a text of the server: headings, paragraphs, pictures and buttons. Each kind of them has a template.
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
