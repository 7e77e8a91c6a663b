#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/taps.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// What the player has, above all pages.
class MainPageHeader : public Component, public common_ui::TapTarget {
protected:
    void OnCreated() override;

private:
    Link<OrnTextUI> combatPowerText;
    Link<OrnTextUI> gemText;
    Link<OrnTextUI> coinText;
    Link<common_ui::CommonButton> gemPlusButton;
    Link<common_ui::CommonButton> menuButton;
};

}  // namespace engine_core::pages
