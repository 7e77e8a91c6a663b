/*
 * Picks out newly learned skills and a coach's effect number from the reward records; both rewards
 * share one filter, which works on a copy so that the stored list stays whole.
 */
#include "engine_core/networking/records/training/rewards.h"

DEFINE_LARGE_RECORD(TrainingEventReward)

namespace engine_core::networking {

namespace {

List<TrainingAbilityFluctuation> NewlyLearned(List<TrainingAbilityFluctuation> abilities) {
    abilities.RemoveAll([](const auto& ability) { return ability.level <= 0; });
    return abilities;
}

}  // namespace

List<TrainingAbilityFluctuation> TrainingEventReward::GetNewBattleSkills() const {
    return NewlyLearned(abilityFluctuationList);
}

List<TrainingAbilityFluctuation> TrainingCoachReward::GetNewBattleSkills() const {
    return NewlyLearned(abilityFluctuationList);
}

int64_t TrainingCoachReward::GetEffectNumber() const {
    // The super-coach wins: super-coach 3 with coach 2 gives 3, while 0 and 0 give -1.
    if (IsSuperCoach()) return superCoachEffectNumber;
    return IsCoach() ? coachEffectNumber : -1;
}

}  // namespace engine_core::networking
