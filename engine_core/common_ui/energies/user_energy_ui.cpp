/*
 * Writes an energy's amount, recovery time and gauge into the parts that the layout has, and opens
 * the cure window from the plus button. Show stores type and cost before it refreshes, because
 * ShowNow works from these fields. ShowNow reads the player's data afresh and tells listeners if
 * the amount or the use of a pass has changed.
 */
#include "engine_core/common_ui/energies/user_energy_ui.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/energies/energy_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/stamina.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UserEnergyUI, energyType, requiredCost, nameText, valueText, recoveryText, gauge, plusButton)

namespace {

// Skips a part that the layout leaves out, and a text that is the same already, so that repeated
// refreshes don't set it again.
void Write(const Link<OrnTextUI>& text, const std::string& value) {
    if (text && text->Text() != value) text->SetPlainText(value);
}

}  // namespace

void UserEnergyUI::OnEnabled() {
    OnTap(plusButton, [this](CancellationToken token) {
        return Open<EnergyCureItemTypeSelectionModal>({.energyType = energyType}, token);
    });
    Refresh();
}

void UserEnergyUI::Show(common_data::EnergyType type, int64_t cost) {
    energyType = type;
    requiredCost = cost;
    Refresh();
}

void UserEnergyUI::ShowNow() {
    // When a player deletes his account, the page is open for a moment longer than his data exists.
    if (!Tables().StaminaMaster().Contains(static_cast<int64_t>(energyType))) return;
    auto energy = User().EnergyDataTable().GetData(energyType);
    // The maximum counts as at least 1, because the gauge divides by it.
    int64_t now = energy->CalcCurrentValue(), most = std::max<int64_t>(energy->MaxValue(), 1);
    bool isPaidByPass = energy->CanPayByAddition(requiredCost), canBeRestored = energy->CanPlusByPoint(requiredCost);
    Write(nameText, Texts().CommonNoun().GetEnergyName(energyType));
    Write(valueText, isPaidByPass ? Texts().CommonMessage().FormatPassEnergyEffectWorking(
                                        Texts().CommonNoun().GetEnergyName(energyType))
                                  : Texts().ParamUnitAndFormat().FormatFraction(now, most));
    Write(recoveryText, canBeRestored ? Texts().CommonMessage().FormatEnergyNextRecoveryTime(
                                            energy->CalcTimeToNextRecoverySeconds(), energy->IsFullyRecoveredEveryDay())
                                      : std::string());
    // Energy can lie above its maximum: 120 of 100 would give 1.2, so the share stops at 1. A pass
    // fills the gauge whatever the amount is.
    float share = isPaidByPass ? 1 : std::min(1.0f, static_cast<float>(now) / static_cast<float>(most));
    if (gauge && gauge->FillAmount() != share) gauge->SetFillAmount(share);
    if (plusButton) plusButton->Owner().SetActive(canBeRestored);
    // The exchange stores the new state and returns the old one for the comparison. The stored
    // state starts as 0 and false, so a first look at 0 energy without a pass sends nothing.
    std::pair state(now, isPaidByPass);
    if (std::exchange(shown, state) != state) changed.Send({});
}

}  // namespace engine_core::common_ui
