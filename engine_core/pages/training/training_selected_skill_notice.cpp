/*
 * Picks the wanted skills out of a list and shows them for two seconds. Show and Hide share one
 * token source, so that either of them stops the timer of an earlier notice.
 */
#include "engine_core/pages/training/training_selected_skill_notice.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/skills/training_reward_skills.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {

using common_data::OwnedBattleSkillData;

COMPONENT(TrainingSelectedSkillNotice, skillListUI)

bool IsWanted(const OwnedBattleSkillData& skill) {
    const auto& wanted = save_data::LocalSaveManager::SaveData().TrainingRewardBattleSkillSaveData.SelectedAbilityMIds;
    if (!skill.Skill().IsDisplayed() || !wanted.Contains(skill.Skill().MId())) return false;
    // Reached only for displayed skills that are marked. It needs a latest progress, whose deck
    // holds the trainee.
    const auto& deck = TrainingRootPageManager::Instance()->LatestProgressData()->trainingDeckData;
    return common_data::CanLearn(*deck.trainee->CharacterData(), skill.Skill());
}

void TrainingSelectedSkillNotice::Show(List<OwnedBattleSkillData> skills) {
    auto shown = List<common_data::SkillData>::Empty();
    for (const OwnedBattleSkillData& skill : skills) {
        if (IsWanted(skill)) shown.Add(skill.Display());
    }
    // Comes before the check for an empty list, so that an earlier notice also disappears when
    // none of the new skills is wanted.
    Hide();
    if (shown.IsEmpty()) return;
    Owner().SetActive(true);
    skillListUI->SetItemDataList(std::move(shown));
    // Renewing cancels the previous timer. If notices come at 0 and 1.5 seconds, the first timer
    // would otherwise hide the second notice after half a second.
    Detach(HideLaterAsync(showing.Renew(DestroyToken())));
}

void TrainingSelectedSkillNotice::Hide() {
    showing.Cancel();
    Owner().SetActive(false);
}

Task<> TrainingSelectedSkillNotice::HideLaterAsync(CancellationToken token) {
    co_await Delay(2000, token);
    Owner().SetActive(false);
}

}  // namespace engine_core::pages
