/*
 * Collects the battle skills that training events can teach, and keeps track of the stories that
 * the player has read. Both searches find reward ids in the master tables and pass them to
 * AddSkillsOf, which appends the skills of one reward to a shared list. FindStorySkills returns
 * that list as it is, while FindCoachSkills merges equal entries.
 */
#include "engine_core/common_data/training/training_event_skills.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/characters/training_growth.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/events.h"
#include "engine_core/networking/endpoints/training.h"
#include "platform/log.h"

namespace engine_core::common_data {

using namespace master_data;
using namespace networking;

DEFINE_USER_DATA(TrainingEventData, UserTrainingEventData)

ON_REPLY(TrainingGetEventStatus) {
    // Replaces the whole set, so a story marked with MarkAsRead stays read only if the reply lists
    // it too.
    User().TrainingEventData().SetRead(response.eventIdList);
}

namespace {

// A missing reward is logged and adds nothing, so one gap in the tables doesn't stop the search.
void AddSkillsOf(int64_t eventRewardMId, List<EventRewardBattleSkillData>& skills) {
    auto reward = TrainingEventRewardMasterObject::FindRow(eventRewardMId);
    if (!reward) {
        Log::Warning("The event reward " + std::to_string(eventRewardMId) + " is missing");
        return;
    }
    for (const TaughtAbility& ability : ParseTaughtAbilities(reward->getAbilityJson)) {
        // Skills that can't be wrapped are left out, because the entry holds a wrapped skill.
        if (BattleSkillMasterWrapData::CanWrap(ability.id))
            skills.Add({{ability.id, ability.level}, ability.coachCharaLevelMin});
    }
}

}  // namespace

SkillData EventRewardBattleSkillData::Display(int64_t ownerLevel) const {
    SkillData data = skill.Display();
    // The level is passed on only while the owner is below it. At a required level of 10, an owner
    // at 9 gets it and one at 10 doesn't.
    if (!CanReceive(ownerLevel)) data.unlockOwnerLevel = unlockOwnerLevel;
    return data;
}

List<EventRewardBattleSkillData> FindStorySkills(int64_t characterMId) {
    auto skills = List<EventRewardBattleSkillData>::Empty();
    for (const auto& event : Tables().TrainingEventMaster().Values()) {
        if (event.supportMCharaId != characterMId && event.trainingMCharaId != characterMId) continue;
        // Each choice holds its number and the id of its reward.
        for (const WrapperIntList& choice : event.choicePrizeJson) {
            if (choice.l.Count() >= 2) AddSkillsOf(choice.l[1], skills);
        }
    }
    return skills;
}

List<EventRewardBattleSkillData> FindCoachSkills(int64_t cardMId) {
    auto taught = List<EventRewardBattleSkillData>::Empty();
    for (const auto& row : Tables().CharaTrainingCoachRankRewardMaster().RowsBy(
             &CharaTrainingCoachRankRewardMasterValueObject::mCharaId, cardMId)) {
        AddSkillsOf(row.mTrainingEventRewardId, taught);
    }
    auto skills = List<EventRewardBattleSkillData>::Empty();
    for (const EventRewardBattleSkillData& each : taught) {
        auto* known = skills.Find([&](const EventRewardBattleSkillData& other) {
            // The same skill at another level stays a separate entry.
            return other.skill.Skill().MId() == each.skill.Skill().MId() && other.skill.Level() == each.skill.Level();
        });
        if (!known) {
            skills.Add(each);
        } else {
            // If two rows teach the skill at the same level for owners at 30 and at 10, one entry
            // with 10 remains.
            known->unlockOwnerLevel = std::min(known->unlockOwnerLevel, each.unlockOwnerLevel);
        }
    }
    return skills;
}

}  // namespace engine_core::common_data
