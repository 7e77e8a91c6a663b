#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// What the deck brings into the run: the higher a supporter's level, the more often comes one of his cards. Special
// ones are rare enough to be a moment.
class CardPool {
public:
    explicit CardPool(const TrainingRun& run);
    networking::TrainingCard Draw(Luck& luck) const;
    // A rare one, if the deck has any.
    networking::TrainingCard DrawSpecial(Luck& luck) const;

private:
    List<networking::TrainingCard> cards;
    List<int64_t> weights;
};

networking::TrainingBoardTrainingCard OnBoard(const networking::TrainingCard& card);
networking::TrainingCard InHand(const networking::TrainingBoardTrainingCard& card);

void DealHand(TrainingStep& step);
// In place of the one that lies there, with those who join its practice.
void TakeCard(TrainingStep& step, int64_t place, networking::TrainingCard card);
// Where it makes the most of the hand.
int64_t BestPlaceFor(const networking::TrainingCard& card, const TrainingRun& run);
// After any change of hand or practice.
void DescribeHand(TrainingRun& run);
// The cards of the landing place, each with what the hand would become.
void OfferCards(TrainingRun& run, const networking::TrainingSugorokuPiece& piece);

}  // namespace sandbox
