#pragma once

#include <unordered_set>

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/skills/training_skill_data.h"
#include "engine_core/master_data/training/scenarios.h"

namespace engine_core::common_data {

enum class LockTargetContentType : int64_t;

// A story to train a character in.
class TrainingScenarioMasterWrapData
    : public MasterWrapData<TrainingScenarioMasterWrapData, master_data::TrainingScenarioMasterObject> {
public:
    using MasterWrapData::MasterWrapData;
    // Scenarios that are open now, in table order. The tutorial has its own, and no others.
    static List<Ref<TrainingScenarioMasterWrapData>> OpenOnes();

    std::string Name() const { return ServerText(Row().name); }
    // The description, by paragraphs.
    List<std::string> Descriptions() const;
    std::string GoalDescription() const { return ServerText(Row().goalDescription); }
    int64_t EnergyCost() const { return Row().requiredStamina; }
    int64_t MaxDiceFixCount() const { return Row().maxDiceFixCount; }
    // Exercises get better with use, up to a level.
    bool IsMaxExerciseLevel(int64_t level) const;
    // The character's condition decides what exercises bring: the game gives tips.
    bool HasTipSystem() const {
        return Row().mCharaVariableConditionIdListForConditionEffect.find(',') != std::string::npos;
    }
    bool IsTutorial() const { return Row().isTutorial == 1; }
    bool IsInPeriod() const;
    // What the player has to unlock for it; `None` if it is always open.
    LockTargetContentType LockType() const;
    bool IsLocked() const;

    // Additional skills that cards have in this scenario.
    const List<TrainingSkillData>& BoostSkills() const;
    // Whether such a skill is this card's.
    bool IsBoosted(int64_t cardMId) const;
    // Cards that are worth more in it, by these skills or for a festival that is on.
    std::unordered_set<int64_t> BoostedCards() const;

private:
    mutable Optional<List<TrainingSkillData>> boostSkills;
};

}  // namespace engine_core::common_data
