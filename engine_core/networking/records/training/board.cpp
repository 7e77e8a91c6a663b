/*
 * Gathers the cards a board space offers into one list.
 */
#include "engine_core/networking/records/training/board.h"

namespace engine_core::networking {

List<TrainingBoardTrainingCard> TrainingSugorokuPiece::AllBoardTrainingCards() const {
    // A separate list is filled so that appending the space's own card does not extend
    // availableTrainingCardList.
    auto cards = List<TrainingBoardTrainingCard>::Empty();
    cards.AddRange(availableTrainingCardList);
    // An id of 0 is the default of an unfilled card. Three choices plus an own card give four
    // entries; without an own card the result has three, and it is empty if there are no choices
    // either.
    if (boardTrainingCard.mTrainingCardId != 0) cards.Add(boardTrainingCard);
    return cards;
}

}  // namespace engine_core::networking
