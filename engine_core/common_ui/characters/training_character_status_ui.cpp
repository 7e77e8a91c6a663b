#include "engine_core/common_ui/characters/training_character_status_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/training/training_condition_data.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/training/training_condition_ui.h"
#include "engine_core/extensions/animator_extensions.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/sounds/voice_manager.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/combine.h"

namespace engine_core::common_ui {

using common_data::CharacterCombatPowerCalculator;
using common_data::CharacterStatus;
using common_data::CharacterStatusRankMasterWrapData;
using common_data::CharacterStatusType;
using value_assets::ColorValueAssetLoader;

COMPONENT(TrainingCharacterStatusItemUI, statusType, statusTypeBadgeUI, statusRankUI, value, simulationText,
          simulationBonusText, gain, gainText)
COMPONENT(TrainingCharacterStatusUI, items, combatPower, conditionPicture, conditionGauge)

void TrainingCharacterStatusItemUI::SetStatus(int64_t status, DebuffLevel debuffLevel) {
    this->status = status;
    statusTypeBadgeUI->SetTypeSprite(statusType);
    value->SetValue(status);
    SetDebuffLevel(debuffLevel);
    ShowRank(status);
    HideAmounts();
}

Task<> TrainingCharacterStatusItemUI::PlayStatusUpAsync(int64_t after, DebuffLevel debuffLevel, bool isBrief,
                                                        CancellationToken token) {
    HideAmounts();
    if (after <= status) co_return;
    SetDebuffLevel(debuffLevel);
    gain->Owner().SetActive(true);
    gainText->SetPlainText(Format("{0:+#,0}", after - status));
    isBrief ? value->SetValue(after) : value->RunTo(after);
    co_await extensions::WaitCurrentEndAsync(gain, token);
    int64_t rankBefore = CharacterStatusRankMasterWrapData::Of(status)->RankNumber();
    ShowRank(after);
    bool isPromoted = CharacterStatusRankMasterWrapData::Of(after)->RankNumber() > rankBefore;
    if (isPromoted && !isBrief) {
        co_await extensions::SetTriggerAsync(statusRankUI->Get<Animator>(), "StatusRankUp", token);
    }
}

void TrainingCharacterStatusItemUI::HideAmounts() {
    gain->Owner().SetActive(false);
    ShowSimulation(0);
    ShowSimulationBonus(0);
}

void TrainingCharacterStatusItemUI::ShowAmount(const Link<OrnTextUI>& text, int64_t amount) {
    text->Owner().SetActive(amount > 0);
    text->SetPlainText(Format("{0:+#,0}", amount));
}

void TrainingCharacterStatusItemUI::SetDebuffLevel(DebuffLevel level) {
    static constexpr const char* Colors[] = {"white", "status.debuff.level1", "status.debuff.level2"};
    value->valueText->SetColor(ColorValueAssetLoader::GetValue(Colors[static_cast<size_t>(level)]));
}

void TrainingCharacterStatusItemUI::ShowRank(int64_t status) {
    statusRankUI->SetData(*CharacterStatusRankMasterWrapData::Of(status));
}

void TrainingCharacterStatusUI::SetStatus(const CharacterStatus& status) {
    auto debuffs = CharacterCombatPowerCalculator::CalcStatusCombatPower(status).debuffs;
    for (const auto& item : items) item->SetStatus(status[item->statusType], debuffs[item->statusType]);
}

Task<> TrainingCharacterStatusUI::PlayStatusUpAsync(CharacterStatus after, bool isBrief, CancellationToken token) {
    auto debuffs = CharacterCombatPowerCalculator::CalcStatusCombatPower(after).debuffs;
    if (!isBrief) sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Training, "Sfx_StatusRise");
    List<Task<>> rises;
    for (const auto& item : items) {
        rises.Add(item->PlayStatusUpAsync(after[item->statusType], debuffs[item->statusType], isBrief, token));
    }
    co_await WhenAllEnded(rises);
}

void TrainingCharacterStatusUI::SetCondition(const common_data::TrainingConditionData& condition,
                                             const master_data::CharaMasterObject& trainee) {
    constexpr float Full = 100;
    const auto& state = condition.thresholdData;
    conditionGauge->SetFillAmount(static_cast<float>(condition.conditionValue) / Full);
    int32_t before = std::exchange(shownCondition, state.visualNumber);
    if (before == shownCondition) return;
    Detach(conditionPicture->SetAddressAsync(
        addressables::AddressableAddressGetter::GetTrainingConditionSpriteAddress(shownCondition), DestroyToken()));
    if (before != 0) PlayConditionChange(trainee, before, condition);
}

Ref<UITransitionAnimator> TrainingCharacterStatusUI::Transition() const {
    return Get<UITransitionAnimator>();
}

Task<> TrainingCharacterStatusUI::OpenAsync(bool isForExercise, CancellationToken token) {
    if (isForExercise) co_return co_await extensions::SetTriggerAsync(Get<Animator>(), "OpenLower", std::move(token));
    // The pages of exercises and results may have moved this panel without a transition.
    if (!Transition()->IsOpenOrIdleState()) co_await Transition()->ForceOpenAsync(std::move(token));
}

Task<> TrainingCharacterStatusUI::CloseAsync(CancellationToken token, bool wantSkipVfxPhase) {
    return Transition()->CloseAsync(std::move(token), {.wantSkipVfxPhase = wantSkipVfxPhase});
}

void TrainingCharacterStatusUI::SetInactive() {
    Get<Animator>()->Play("Inactive");
}

void TrainingCharacterStatusUI::ShowSimulation(const CharacterStatus& gain) {
    for (const auto& item : items) item->ShowSimulation(gain[item->statusType]);
}

void TrainingCharacterStatusUI::ShowSimulationBonus(const CharacterStatus& gain) {
    for (const auto& item : items) item->ShowSimulationBonus(gain[item->statusType]);
}

}  // namespace engine_core::common_ui
