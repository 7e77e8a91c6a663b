#pragma once

#include "engine_core/common_data/users/user_energy_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/timely_ui.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {

// Shows one of the player's energies: the amount, the time of the next recovery, and a button to restore it. The
// template or the page sets `energyType`. A layout may leave parts out.
class UserEnergyUI : public TimelyUI {
public:
    common_data::EnergyType energyType = common_data::EnergyType::Training;
    // The energy that the page's action costs. A pass may pay for it.
    int64_t requiredCost = 1;

    void Show(common_data::EnergyType type, int64_t cost);
    // Reports when the amount of energy has changed.
    Stream<> OnValueChanged() const { return changed.Of(*this); }

protected:
    void OnEnabled() override;
    void ShowNow() override;

private:
    Maybe<OrnTextUI> nameText;
    Maybe<OrnTextUI> valueText;
    Maybe<OrnTextUI> recoveryText;
    Maybe<Image> gauge;
    Maybe<CommonButton> plusButton;
    ComponentEvent<> changed;
    std::pair<int64_t, bool> shown;  // the last value that was shown, and whether a pass pays
};

}  // namespace engine_core::common_ui
