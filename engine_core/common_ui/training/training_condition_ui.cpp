/*
 * Shows the trainee's condition, plays what belongs to a change of it, and prepares the text about
 * weakened statuses. The visual number of a condition picks one of the level views, and a change
 * closes the old view before it opens the new one. For the running text, SetData only notes
 * whether there is something to tell, so it has to come before ShowIfNeedAnnounce.
 */
#include "engine_core/common_ui/training/training_condition_ui.h"

#include "engine_core/common_data/characters/combat_power.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/sounds/voice_manager.h"
#include "engine_core/utilities/ticker_text_ui.h"

namespace engine_core::common_ui {

using common_data::TrainingConditionData;

COMPONENT(TrainingConditionUI, levels)
COMPONENT(TrainingProcessAnnounceUI, messageTextUI)

Ref<UITransitionAnimator> TrainingConditionUI::LevelOf(const TrainingConditionData& condition) const {
    // Visual numbers start at 1. With five levels, 1 is levels[0] and 5 is levels[4], while 0 and
    // 6 give null.
    int32_t place = condition.thresholdData.visualNumber - 1;
    return place >= 0 && place < levels.Count() ? levels[place].Get() : Ref<UITransitionAnimator>();
}

Task<> TrainingConditionUI::OpenAsync(TrainingConditionData condition, CancellationToken token) {
    Owner().SetActive(true);
    if (auto level = LevelOf(condition)) co_await level->OpenAsync(std::move(token), {.wantSkipVfxPhase = true});
}

Task<> TrainingConditionUI::NextOpenAsync(Ref<common_data::PlainCharacterMasterWrapData> trainee,
                                          TrainingConditionData before, TrainingConditionData after,
                                          CancellationToken token) {
    Owner().SetActive(true);
    Ref<UITransitionAnimator> from = LevelOf(before), to = LevelOf(after);
    // Also true if neither condition has a picture. In both cases no sound or voice is played.
    if (from == to) co_return;
    PlayConditionChange(trainee->Row(), before.thresholdData.visualNumber, after);
    // Waits for the old level to close, so that two pictures don't overlap. Either view may be
    // null, and then its step is left out.
    if (from) co_await from->CloseAsync(token);
    if (to) co_await to->OpenAsync(token);
}

void PlayConditionChange(const master_data::CharaMasterObject& trainee, int32_t levelBefore,
                         const TrainingConditionData& after) {
    // From 2 to 3 is better. Anything else counts as worse, so this is meant for levels that
    // differ.
    bool isBetter = levelBefore < after.thresholdData.visualNumber;
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Training,
                                         isBetter ? "Sfx_TrainingConditionUp" : "Sfx_TrainingConditionDown");
    sounds::SystemVoiceType voice = after.thresholdData.voiceTypeOnChange;
    if (voice != sounds::SystemVoiceType::None) sounds::VoiceManager::Instance()->PlaySystemVoice(voice, trainee);
}

void TrainingProcessAnnounceUI::SetData(const common_data::CharacterStatus& status) {
    auto debuffed = List<common_data::CharacterStatusType>::Empty();
    for (const auto& [type, level] : common_data::CharacterCombatPowerCalculator::CalcStatusCombatPower(status).debuffs)
        debuffed.Add(type);
    hasNews = !debuffed.IsEmpty();
    // Without news the old text stays, which doesn't matter because ShowIfNeedAnnounce then hides
    // the object.
    if (hasNews) messageTextUI->SetText(Texts().Training().GetStatusDebuffAnnounceMessage(debuffed));
}

}  // namespace engine_core::common_ui
