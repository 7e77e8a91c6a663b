/*
 * Prepares a popup with learned skills and waits until it closes. OpenAndWaitCloseAsync sorts the
 * skills, fits the panel to the complete list, and then passes the rows to the virtual ShowRows,
 * which decides how they appear. The base class shows them together, while the derived one empties
 * the list and refills it row by row in a detached task. Fitting comes first, so the panel already
 * has its final size while rows are still appearing.
 */
#include "engine_core/pages/training_events/skill_reward_views.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/modals/fit_panel.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/common_ui/training/training_pace.h"
#include "engine_core/navigation/places.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/sounds/voice_manager.h"
#include "engine_core/utilities/async_task_utility.h"

namespace engine_core::pages {

using common_data::OwnedBattleSkillData;
using common_data::PlainCharacterMasterWrapData;
using common_ui::TrainingPace;

COMPONENT(AcquireSkillRewardUI, titleText, skills)
COMPONENT(InstructionSkillRewardUI, skillListItemOpenInterval)

void AcquireSkillRewardUI::ShowRows(List<common_data::SkillData> rows, TrainingPace) {
    skills->SetItemDataList(std::move(rows));
}

void AcquireSkillRewardUI::Fit(const List<common_data::SkillData>& rows) {
    auto& panel = static_cast<RectTransform&>(transition->GetTransform());
    // The size is remembered only the first time, before any fitting. Later calls start from it
    // again, since the panel may have shrunk for a shorter list.
    if (!fullSize) fullSize = panel.Size();
    panel.SetSize(*fullSize);
    skills->SetItemDataList(rows);
    common_ui::FitPanel(transition->Owner(), *skills->scrollGrid);
}

void InstructionSkillRewardUI::ShowRows(List<common_data::SkillData> rows, TrainingPace pace) {
    // Renewed even if the rows are then shown at once, so that a reveal from an earlier opening
    // can't overwrite the new list. The token depends on the life of this object and not on the
    // popup's token.
    CancellationToken token = revealing.Renew(DestroyToken());
    if (pace.shouldSkipVfxPhase()) return AcquireSkillRewardUI::ShowRows(std::move(rows), pace);
    Detach(RevealAsync(std::move(rows), pace, token));
}

Task<> InstructionSkillRewardUI::RevealAsync(List<common_data::SkillData> rows, TrainingPace pace,
                                             CancellationToken token) {
    auto shown = List<common_data::SkillData>::Empty();
    skills->SetItemDataList(shown);
    // The list stays empty until the transition is idle, so no row appears during its movement.
    co_await WaitUntil([this] { return transition->IsIdleState(); }, token);
    for (const common_data::SkillData& row : rows) {
        shown.Add(row);
        skills->SetItemDataList(shown);
        // The speed is passed as a function and not as a number. At normal speed and 0.1 s per
        // row, the fifth row appears about 0.4 s after the first.
        co_await utilities::AsyncTaskUtility::DelaySeconds(skillListItemOpenInterval, pace.vfxSpeed, token);
    }
}

Task<> AcquireSkillRewardUI::OpenAndWaitCloseAsync(std::string title, List<OwnedBattleSkillData> learned,
                                                   Ref<PlainCharacterMasterWrapData> trainee, TrainingPace pace,
                                                   CancellationToken token) {
    titleText->SetText(title);
    // During automatic play, the training would go on behind a skill's window.
    if (pace.isAutoRollDiceOn())
        OnTap(skills, [] {});
    else
        OnTap(skills, common_ui::ShowSkill);
    // Skills of equal rarity keep the order in which they came: rarities 2, 5, 2 become 5, then
    // the first 2, then the second.
    std::ranges::stable_sort(learned, std::greater(), [](const auto& skill) { return skill.Skill().Rarity(); });
    auto rows = List<common_data::SkillData>::Empty();
    for (const OwnedBattleSkillData& skill : learned) rows.Add(skill.Display());
    Fit(rows);
    ShowRows(rows, pace);
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Training, "Sfx_SkillLearned");
    sounds::VoiceManager::Instance()->PlaySystemVoice(sounds::SystemVoiceType::LevelUp, trainee->Row());
    // Detached, so the popup opens without waiting for this.
    Detach(ReachPlace("SkillsLearned", token));
    co_await ShowAsync(pace, pace.isAutoRollDiceOn, std::move(token));
}

}  // namespace engine_core::pages
