#pragma once

#include "engine_core/common_ui/common_button.h"
#include "engine_core/common_ui/taps.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

// What the player has, above all pages.
class MainPageHeader : public Component, public common_ui::TapTarget {
protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    Link<OrnTextUI> combatPowerText;
    Link<OrnTextUI> energyText;
    Link<Image> energyGauge;
    Link<OrnTextUI> gemText;
    Link<OrnTextUI> coinText;
    Link<common_ui::CommonButton> gemPlusButton;
    Link<common_ui::CommonButton> menuButton;
};

}  // namespace engine_core::pages
