#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/save_data/training_local_save_data.h"

namespace engine_core::adv {

// The bar below a story.
class TessaroAdvFooterUI : public Component {
public:
    Link<common_ui::CommonButton> skipButton;
    Link<common_ui::CommonButton> autoButton;
    Link<common_ui::CommonButton> logButton;
    // Only shown in trainings.
    Link<common_ui::CommonButton> menuButton;
    // Marks on the button for automatic play. Their number tells the speed.
    List<Link<SceneObject>> autoModeMarks;

    void SetAutoMode(save_data::TessaroAdvAutoMode mode);
};

}  // namespace engine_core::adv
