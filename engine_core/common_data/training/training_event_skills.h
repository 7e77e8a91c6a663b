#pragma once

#include "engine_core/common_data/skills/battle_skill_data.h"

namespace engine_core::common_data {

// A battle skill that an event of a training can teach, once its owner has reached a level.
struct EventRewardBattleSkillData {
    OwnedBattleSkillData skill;
    int64_t unlockOwnerLevel = 0;

    bool CanReceive(int64_t ownerLevel) const { return unlockOwnerLevel <= ownerLevel; }
    SkillData Display(int64_t ownerLevel) const;
};

// The skills that the character's own stories teach.
List<EventRewardBattleSkillData> FindStorySkills(int64_t characterMId);
// The skills that a character or a scene card teaches as a coach. Each is listed once, with the lowest level that it
// needs.
List<EventRewardBattleSkillData> FindCoachSkills(int64_t cardMId);

// The events whose stories the player has read.
class UserTrainingEventData {
public:
    bool IsRead(int64_t trainingEventMId) const { return read.contains(trainingEventMId); }
    void MarkAsRead(int64_t trainingEventMId) { read.insert(trainingEventMId); }
    void SetRead(const List<int64_t>& trainingEventMIds) {
        read = {trainingEventMIds.begin(), trainingEventMIds.end()};
    }

private:
    std::set<int64_t> read;
};

}  // namespace engine_core::common_data
