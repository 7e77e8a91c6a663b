#pragma once

#include "engine_core/common_data/skills/battle_skill_data.h"
#include "engine_core/common_data/sort_filters/sorting.h"

namespace engine_core::save_data {
enum class TrainingRewardBattleSkillPlayerType : int32_t;
struct TrainingRewardBattleSkillFilterData;
struct TrainingRewardBattleSkillSortData;
}  // namespace engine_core::save_data

namespace engine_core::common_data {

class PlainCharacterMasterWrapData;
class UserAssistEquipmentData;
class UserPlainCharacterData;
class UserSceneCardData;

// A battle skill that trainings can teach.
struct TrainingRewardBattleSkill {
    Ref<BattleSkillMasterWrapData> skill;
    // The highest level that these cards teach; 0 if they don't teach the skill.
    int64_t level = 0;

    bool IsAcquirable() const { return level > 0; }
    SkillData Display() const;
};

// All battle skills that practice cards can teach in a training with these characters, scene cards and equipment, the
// rarest first. The lists may contain empty places.
List<TrainingRewardBattleSkill> FindTrainingRewardSkills(const List<Ref<UserPlainCharacterData>>& characters,
                                                         const List<Ref<UserSceneCardData>>& sceneCards,
                                                         const List<Ref<UserAssistEquipmentData>>& equipment);

// Whether this character can learn the skill: some are only for keepers, others only for field players.
bool CanLearn(const PlainCharacterMasterWrapData& character, const BattleSkillMasterWrapData& skill);

struct TrainingRewardBattleSkillSorter {
    static int64_t IdOf(const TrainingRewardBattleSkill& reward) { return reward.skill->MId(); }
    static bool Passes(const TrainingRewardBattleSkill& reward,
                       const save_data::TrainingRewardBattleSkillFilterData& filter);
    static SortKeys KeysOf(const TrainingRewardBattleSkill& reward,
                           const save_data::TrainingRewardBattleSkillSortData& sort);
    // Whether the skill suits this kind of player: some are only for keepers, or only for field players.
    static bool IsFor(const BattleSkillMasterWrapData& skill,
                      save_data::TrainingRewardBattleSkillPlayerType playerType);
};

}  // namespace engine_core::common_data
