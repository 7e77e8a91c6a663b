#pragma once

#include "engine_core/common_data/training/exercise_rates.h"
#include "sandbox/training/run.h"

namespace sandbox {

using engine_core::common_data::ExerciseLastSpurtBonusData;

// The result of playing a hand, by the same rules by which clients show it.
class PracticeRules {
public:
    struct Result {
        List<networking::TrainingCardRoleCombo> hands;
        double multiplier = 1;
        CharacterStatus gain;
    };

    explicit PracticeRules(const TrainingRun& run);

    Result Play(const List<networking::TrainingCard>& hand, const ExerciseLastSpurtBonusData& bonus = {}) const;
    // The gain, raised because others train with him: `joining` lists them for each card of the hand.
    static CharacterStatus WithOthers(const CharacterStatus& gain, const List<networking::WrapperIntList>& joining,
                                      int64_t extraRate = 0);
    // The gain of a card alone.
    CharacterStatus Of(const networking::TrainingCard& card) const;
    // The least and the most condition that a practice costs.
    std::pair<int64_t, int64_t> Cost() const;

private:
    const TrainingRun& run;
    engine_core::common_data::TrainingCardHands hands;
    // The character's growth rates, and what events and items add to them, in ten-thousandths.
    CharacterStatus moreRates;
    CharacterStatus morePoints;
};

// Plays the hand. By chance there is an extra round, a coach or new skills.
void Practise(TrainingStep& step, const ExerciseLastSpurtBonusData& bonus = {});

}  // namespace sandbox
