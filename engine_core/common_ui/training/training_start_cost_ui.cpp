#include "engine_core/common_ui/training/training_start_cost_ui.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_energy_data.h"
#include "engine_core/common_ui/energies/energy_windows.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::EnergyType;

COMPONENT(TrainingStartCostUI, explanationText, energyUI, startButton, balloonText)

namespace {

Ref<common_data::UserEnergyData> Energy() {
    return User().EnergyDataTable().GetData(EnergyType::Training);
}

}  // namespace

void TrainingStartCostUI::Show(int64_t energyCost, bool isSameTraining) {
    cost = energyCost;
    isAgain = isSameTraining;
    isPaidByPass = Energy()->CanPayByAddition(cost);
    energyUI->SetFrameColor(EnergyType::Training);
    Refresh();
}

void TrainingStartCostUI::ShowNow() {
    const auto& texts = Texts().Training();
    std::string name = Energy()->Name();
    bool isFree = Energy()->CanPayByAddition(cost);
    const std::string price =
        isAgain ? texts.TrainingEnergyConsumeConfirmationTryAgain() : texts.TrainingEnergyConsumeConfirmation();
    explanationText->SetText(isFree ? Format(texts.TrainingEnergyAdditionConfirm(), name) : Format(price, name, cost));
    int64_t now = Energy()->CalcCurrentValue();
    energyUI->SetPreview(now, isFree ? now : now - cost, false);
    startButton->clickSfxCueName = Energy()->CanPay(cost) ? "Sfx_MajorDecision2" : "Sfx_Error";
    startButton->SetBalloonActive(isFree);
    balloonText->SetText(Format(Texts().CommonMessage().EnergyAdditionConfirmBalloon(),
                                Energy()->GetAdditionValueRemainingUse(cost, false), name));
}

Task<bool> TrainingStartCostUI::CheckAsync(CancellationToken token) {
    if (std::exchange(isPaidByPass, Energy()->CanPayByAddition(cost)) && !isPaidByPass) {
        Refresh();
        co_await Tell({.content = Texts().ModalTitleAndMessage().AdditionExpirationMessage()}, token);
        co_return false;
    }
    if (Energy()->CanPay(cost)) co_return true;
    co_await Open<EnergyCureItemTypeSelectionModal>({EnergyType::Training}, token);
    Refresh();
    co_return false;
}

}  // namespace engine_core::common_ui
