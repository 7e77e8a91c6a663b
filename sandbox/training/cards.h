#pragma once

#include "engine_core/common_data/training/exercise_rates.h"
#include "sandbox/training/run.h"

namespace sandbox {

// What the deck brings into the run: the higher a supporter's level, the more often comes one of his cards. Special
// ones are rare enough to be a moment.
class CardPool {
public:
    explicit CardPool(const TrainingRun& run);
    networking::TrainingCard Draw(Luck& luck) const;

private:
    List<networking::TrainingCard> cards;
    List<int64_t> weights;
};

networking::TrainingBoardTrainingCard OnBoard(const networking::TrainingCard& card);
networking::TrainingCard InHand(const networking::TrainingBoardTrainingCard& card);

// What playing a hand brings, by the rules that the player sees it by.
class PracticeRules {
public:
    struct Result {
        List<networking::TrainingCardRoleCombo> hands;
        double multiplier = 1;
        CharacterStatus gain;
    };

    explicit PracticeRules(const TrainingRun& run);

    Result Play(const List<networking::TrainingCard>& hand,
                const engine_core::common_data::ExerciseLastSpurtBonusData& bonus = {}) const;
    // What a card gives alone.
    CharacterStatus Of(const networking::TrainingCard& card) const;

private:
    const TrainingRun& run;
    engine_core::common_data::TrainingCardHands hands;
};

void DealHand(TrainingStep& step);
// In place of the one that lies there, with those who join its practice.
void TakeCard(TrainingStep& step, int64_t place, networking::TrainingCard card);
// After any change of hand or practice.
void DescribeHand(TrainingRun& run);
// The cards of the landing place, each with what the hand would become.
void OfferCards(TrainingRun& run, const networking::TrainingSugorokuPiece& piece);

}  // namespace sandbox
