#pragma once

#include "engine_core/common_data/training/exercise_rates.h"
#include "sandbox/training/run.h"

namespace sandbox {

using engine_core::common_data::ExerciseLastSpurtBonusData;

// What playing a hand brings, by the rules that the player sees it by.
class PracticeRules {
public:
    struct Result {
        List<networking::TrainingCardRoleCombo> hands;
        double multiplier = 1;
        CharacterStatus gain;
    };

    explicit PracticeRules(const TrainingRun& run);

    Result Play(const List<networking::TrainingCard>& hand, const ExerciseLastSpurtBonusData& bonus = {}) const;
    // More of it, since others train with him: `joining` has them for each card of the hand.
    static CharacterStatus WithOthers(const CharacterStatus& gain, const List<networking::WrapperIntList>& joining,
                                      int64_t extraRate = 0);
    // The gain of a card alone.
    CharacterStatus Of(const networking::TrainingCard& card) const;
    // The condition that it costs at least and at most.
    std::pair<int64_t, int64_t> Cost() const;

private:
    const TrainingRun& run;
    engine_core::common_data::TrainingCardHands hands;
    CharacterStatus moreRates;  // as he grows, and by events and items, in ten-thousandths
    CharacterStatus morePoints;
};

// Plays the hand. Luck adds an extra round, a coach, skills.
void Practise(TrainingStep& step, const ExerciseLastSpurtBonusData& bonus = {});

}  // namespace sandbox
