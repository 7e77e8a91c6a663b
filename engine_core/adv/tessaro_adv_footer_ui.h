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
    // Only in a training.
    Link<common_ui::CommonButton> menuButton;
    // On the button for going on by itself: as many as that has gears.
    List<Link<SceneObject>> autoModeMarks;

    void SetAutoMode(save_data::TessaroAdvAutoMode mode);
};

}  // namespace engine_core::adv
