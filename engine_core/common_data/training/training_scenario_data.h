#pragma once

#include <unordered_set>

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/skills/training_skill_data.h"
#include "engine_core/master_data/training/scenarios.h"

namespace engine_core::common_data {

enum class LockTargetContentType : int64_t;

// A scenario: the story and the rules of a training.
class TrainingScenarioMasterWrapData
    : public MasterWrapData<TrainingScenarioMasterWrapData, master_data::TrainingScenarioMasterObject> {
public:
    using MasterWrapData::MasterWrapData;
    // Scenarios that are open now, in the order of the table. During the tutorial only its own scenario is open.
    static List<Ref<TrainingScenarioMasterWrapData>> OpenOnes();

    std::string Name() const { return ServerText(Row().name); }
    // The description, divided into paragraphs.
    List<std::string> Descriptions() const;
    std::string GoalDescription() const { return ServerText(Row().goalDescription); }
    int64_t EnergyCost() const { return Row().requiredStamina; }
    int64_t MaxDiceFixCount() const { return Row().maxDiceFixCount; }
    // Whether this is the highest level of exercises. They get better the more they are used.
    bool IsMaxExerciseLevel(int64_t level) const;
    // Whether the trainee's condition affects the results of exercises. The game then gives tips about it.
    bool HasTipSystem() const {
        return Row().mCharaVariableConditionIdListForConditionEffect.find(',') != std::string::npos;
    }
    bool IsTutorial() const { return Row().isTutorial == 1; }
    bool IsInPeriod() const;
    // The feature that the player has to unlock for this scenario; `None` if it is always open.
    LockTargetContentType LockType() const;
    bool IsLocked() const;

    // Additional skills that cards have in this scenario.
    const List<TrainingSkillData>& BoostSkills() const;
    // Whether this card has such an additional skill.
    bool IsBoosted(int64_t cardMId) const;
    // Cards that are more effective in this scenario, because of additional skills or a running festival.
    std::unordered_set<int64_t> BoostedCards() const;

private:
    mutable Optional<List<TrainingSkillData>> boostSkills;
};

}  // namespace engine_core::common_data
