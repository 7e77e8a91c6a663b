/*
 * Shows two windows through which the player buys energy with points. The first lists the rows of
 * the cure table for one energy, and a tap on a row opens the second, where a slider and two
 * buttons set how many cures to buy. A change of the amount there is clamped and then passed to
 * Show, which recalculates price, preview and buttons. CureAsync sends the request, tells the
 * result and closes with true, which makes the first window close as well. The second window looks
 * up its cure before anything else, as its other methods read it.
 */
#include "engine_core/common_ui/energies/energy_cure_modals.h"

#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_energy_data.h"
#include "engine_core/common_ui/modals/fit_panel.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/points/point_windows.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/stamina.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::EnergyType;
using common_data::RewardData;

COMPONENT(EnergyCureScrollItem, icon, nameText, effectText, possessionText, lackMask)
COMPONENT(EnergyCureScroll)
COMPONENT(EnergyCureItemTypeSelectionModal, panel, titleText, explanationText, cures, closeButton)
COMPONENT(EnergyCureItemAmountSelectionModal, icon, explanationText, payment, energyPossessionPreviewUI, slider,
          minusButton, plusButton, cureButton, closeButton)

namespace {

int64_t PossessionOf(const EnergyCure& cure) {
    return common_data::Balance(cure->mPointId);
}
Ref<common_data::UserEnergyData> EnergyOf(const EnergyCure& cure) {
    return User().EnergyDataTable().GetData(EnergyType(cure->mStaminaId));
}
std::string NameOfEnergy(EnergyType type) {
    return Texts().CommonNoun().GetEnergyName(type);
}
// The price of a recovery. It has no name if this version of the game doesn't know the point.
RewardData PriceOf(const EnergyCure& cure) {
    const auto& words = localizations::LanguageDictionaryMasterManager::Instance();
    auto point = Tables().PointMaster().FindData(cure->mPointId);
    // The id and the value are filled in even for an unknown point; just the words are missing.
    // The value is the price of one cure, and Show multiplies it by the amount.
    return {.targetMId = cure->mPointId,
            .name = point ? words.GetValueOrDefault(point->name) : std::string(),
            .unitName = point ? words.GetValueOrDefault(point->unitName) : std::string(),
            .value = cure->value};
}

}  // namespace

// Price and balance are compared for a single cure: with 80 points and a price of 100 the item is
// masked, with exactly 100 it isn't. The icon loads on its own, so the texts don't wait for it.
void EnergyCureScrollItem::SetDataProtected(const EnergyCure& cure, CancellationToken rxToken) {
    RewardData price = PriceOf(cure);
    Detach(icon->LoadAndSettingViewAsync(price, rxToken));
    nameText->SetText(price.name);
    effectText->SetText(Format("{0} +{1:N0}", NameOfEnergy(EnergyType(cure->mStaminaId)), cure->cureValue));
    possessionText->SetPlainText(Texts().ParamUnitAndFormat().FormatFraction(PossessionOf(cure), cure->value));
    lackMask->SetActive(PossessionOf(cure) < cure->value);
}

Task<> EnergyCureItemTypeSelectionModal::OnPreOpen() {
    const auto& texts = Texts().ModalTitleAndMessage();
    EnergyType type = Arguments().energyType;
    titleText->SetText(type == EnergyType::VersusEnemyEventMatch ? texts.EnergyCureTitleEvent()
                                                                 : texts.EnergyCureTitle());
    explanationText->SetText(Format(texts.EnergyCureItemTypeSelectionExplanation(), NameOfEnergy(type)));
    cures->SetItemDataList(
        Tables().StaminaCureMaster().FindAll([&](const auto& row) { return row.mStaminaId == int64_t(type); }));
    // Has to follow the filling of the list, since the rows decide how high the panel becomes.
    FitPanel(*panel, *cures->scrollGrid);
    OnTap(cures, [this](EnergyCure cure, CancellationToken token) { return Use(cure, token); });
    OnHold(cures, [](EnergyCure cure, CancellationToken token) {
        return Open<PointDetailModal>({.pointMId = cure->mPointId}, token);
    });
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

// The second window gives true after a finished cure. If the player backs out there, this list
// stays open for another choice.
Task<> EnergyCureItemTypeSelectionModal::Use(EnergyCure cure, CancellationToken token) {
    if (co_await Open<EnergyCureItemAmountSelectionModal>({.staminaCureMId = cure->id}, token)) CloseModal();
}

Task<> EnergyCureItemAmountSelectionModal::OnPreOpen() {
    cure = Tables().StaminaCureMaster().FindData(Arguments().staminaCureMId);
    // Without a row there is nothing to price, and the calls below would read through an empty
    // reference.
    if (!cure) throw ArgumentNullError("staminaCureMId");
    Detach(icon->LoadAndSettingViewAsync(PriceOf(cure), DestroyToken()));
    energyPossessionPreviewUI->SetFrameColor(EnergyType(cure->mStaminaId));
    slider->SetWholeNumbers(true);
    // The upper end is at least 2, so that the range doesn't shrink to a single point. If just 1
    // cure is possible, the slider is locked instead, and setAmount keeps to the true limit.
    slider->SetRange(1, static_cast<float>(std::max<int64_t>(LargestAmount(), 2)));
    slider->SetValueSilently(1);
    slider->SetInteractable(LargestAmount() > 1);
    // Slider and buttons change the amount through this lambda. LargestAmount() is at least 1, as
    // std::clamp needs bounds in the right order. Writing the value back puts the handle on the
    // clamped amount. The handlers below hold copies, because this local is gone when OnPreOpen
    // ends.
    auto setAmount = [this](int64_t value) {
        amount = std::clamp<int64_t>(value, 1, LargestAmount());
        slider->SetValueSilently(static_cast<float>(amount));
        Show();
    };
    OnChange(slider, [setAmount](float value) {
        sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Button, "Sfx_Slider");
        setAmount(std::lround(value));
    });
    OnTap(minusButton, [this, setAmount] { setAmount(amount - 1); });
    OnTap(plusButton, [this, setAmount] { setAmount(amount + 1); });
    // The price is asked of the payment control when it is needed, not stored here, because it
    // changes with the amount.
    OnPay(
        cureButton, [this] { return payment->Price(); }, [this](CancellationToken token) { return CureAsync(token); });
    OnTap(closeButton, [this] { CloseModal(); });
    Show();
    co_return;
}

// Takes the smaller of two limits: the cures that the balance pays for, and those needed to fill
// the energy, rounded up. With 250 points at 50 each the first is 5. With 35 of 100 energy and 20
// per cure, 65 are missing and (65 + 19) / 20 gives 4, so the result is 4, though the last cure
// goes beyond the maximum. An empty balance or a full energy still gives 1, and so does a divisor
// of 0.
int64_t EnergyCureItemAmountSelectionModal::LargestAmount() const {
    auto quotient = [](int64_t value, int64_t by) { return by > 0 ? value / by : 1; };
    Ref<common_data::UserEnergyData> energy = EnergyOf(cure);
    int64_t missing = energy->MaxValue() - energy->CalcCurrentValue();
    return std::max<int64_t>(1, std::min(quotient(PossessionOf(cure), cure->value),
                                         quotient(missing + cure->cureValue - 1, cure->cureValue)));
}

// Three cures of 20 energy for 50 points each cost 150 and move the preview from 35 to 95. The
// amount is 1 even if the player can't pay for it, so the cure button needs its own check for a
// shortage.
void EnergyCureItemAmountSelectionModal::Show() {
    const auto& texts = Texts().ModalTitleAndMessage();
    int64_t costs = cure->value * amount, now = EnergyOf(cure)->CalcCurrentValue();
    RewardData price = PriceOf(cure);
    explanationText->SetText(Format(texts.EnergyCureItemAmountSelectionConsumption(), price.name, costs, price.unitName,
                                    NameOfEnergy(EnergyType(cure->mStaminaId)), cure->cureValue * amount));
    common_data::PointPayment shares(cure->mPointId, costs, false);
    payment->Show(shares);
    energyPossessionPreviewUI->SetPreview(now, now + cure->cureValue * amount, false);
    minusButton->SetInteractable(amount > 1);
    plusButton->SetInteractable(amount < LargestAmount());
    cureButton->SetInteractable(!shares.IsShort());
}

// The request carries the number of cures; the amount of energy is worked out just for the
// message. If the request throws, the message and the closing are both skipped.
Task<> EnergyCureItemAmountSelectionModal::CureAsync(CancellationToken token) {
    const auto& texts = Texts().ModalTitleAndMessage();
    auto type = EnergyType(cure->mStaminaId);
    std::string name = type == EnergyType::Training ? NameOfEnergy(type) : Texts().CommonNoun().EnergyMatch();
    int64_t value = cure->cureValue * amount;
    co_await networking::StaminaCureAPI::ConnectAsync({.mStaminaCureId = cure->id, .value = amount}, token);
    co_await Tell(
        {.title = texts.EnergyCureCompleteTitle(), .content = Format(texts.EnergyCureResultMessage(), name, value)},
        token);
    CloseWith(true);
}

}  // namespace engine_core::common_ui
