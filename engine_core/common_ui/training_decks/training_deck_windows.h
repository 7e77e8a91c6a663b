#pragma once

#include <unordered_set>

#include "engine_core/common_data/decks/training_deck_auto_build.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// Shows the deck of a training that is about to begin or has begun.
struct TrainingDeckDetailModalArgs {
    common_data::TrainingDeckData deck;
    // The master ids of cards that are more effective in the training.
    std::unordered_set<int64_t> boosted = {};
};
WINDOW(TrainingDeckDetail, TrainingDeckDetailModalArgs)

// Asks by which quality the game should choose the cards for a deck.
WINDOW(TrainingSupportMainDeckAutoBuild, NoArguments, Optional<common_data::TrainingSupportMainDeckAutoBuildType>)

// Asks before the game's recommendation replaces a deck. The player can choose not to be asked again.
WINDOW(TrainingSupportMainDeckAutoFormConfirmation, NoArguments, bool)

// Tells the player that he lacks some of the recommended cards. True if the deck should be filled with his best cards
// instead.
struct TrainingSupportMainDeckAutoFormFailureModalArgs {
    // Also contains the cards that the player doesn't have.
    common_data::TrainingDeckData recommended;
};
WINDOW(TrainingSupportMainDeckAutoFormFailure, TrainingSupportMainDeckAutoFormFailureModalArgs, bool)

}  // namespace engine_core::common_ui
