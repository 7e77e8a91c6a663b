#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// The cards that the deck can bring into the run. The higher a supporter's level, the more often his cards come.
// Special cards are rare enough to be a moment.
class CardPool {
public:
    explicit CardPool(const TrainingRun& run);
    networking::TrainingCard Draw(Luck& luck) const;
    // Draws a special card, if the deck has any. Those that the supporters' levels don't allow yet are the last resort.
    networking::TrainingCard DrawSpecial(Luck& luck) const;

private:
    List<networking::TrainingCard> cards;
    List<int64_t> weights;
    // The special cards that the supporters' levels don't allow yet.
    List<networking::TrainingCard> locked;
};

networking::TrainingBoardTrainingCard OnBoard(const networking::TrainingCard& card);
networking::TrainingCard InHand(const networking::TrainingBoardTrainingCard& card);

void DealHand(TrainingStep& step);
// Puts a card into this place of the hand, in exchange for the old one. Supporters may join its practice.
void TakeCard(TrainingStep& step, int64_t place, networking::TrainingCard card);
// The place in the hand where the card gives the best result.
int64_t BestPlaceFor(const networking::TrainingCard& card, const TrainingRun& run);
// Updates what the player is told about his hand. Call it after any change of hand or practice.
void DescribeHand(TrainingRun& run);
// Offers the cards of the place where the player has landed, each with the hand that it would make.
void OfferCards(TrainingRun& run, const networking::TrainingSugorokuPiece& piece);

}  // namespace sandbox
