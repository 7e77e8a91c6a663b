#pragma once

#include "engine_core/common_ui/controls/common_button_marker_base.h"

namespace engine_core::common_ui {

// Opens the help at what its screen is about. It shows only where the template names that.
class HelpButton : public CommonButtonMarkerBase {
public:
    // A key of the help categories, "scene_card" for example.
    std::string category;

protected:
    void OnCreated() override;
};

}  // namespace engine_core::common_ui
