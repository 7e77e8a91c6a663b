#pragma once

#include <unordered_set>

#include "engine_core/common_data/decks/training_deck_auto_build.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// Shows the deck with which a training begins, or has begun.
struct TrainingDeckDetailModalArgs {
    common_data::TrainingDeckData deck;
    // Cards that are worth more in the training, by master ids.
    std::unordered_set<int64_t> boosted = {};
};
WINDOW(TrainingDeckDetail, TrainingDeckDetailModalArgs)

// Asks what should matter when the game fills a deck.
WINDOW(TrainingSupportMainDeckAutoBuild, NoArguments, Optional<common_data::TrainingSupportMainDeckAutoBuildType>)

// Asks before the game's recommendation replaces a deck. The player can choose not to be asked again.
WINDOW(TrainingSupportMainDeckAutoFormConfirmation, NoArguments, bool)

// The player lacks something of what is recommended. Answers whether his best ones are to fill the deck instead.
struct TrainingSupportMainDeckAutoFormFailureModalArgs {
    // Also contains the cards that the player doesn't have.
    common_data::TrainingDeckData recommended;
};
WINDOW(TrainingSupportMainDeckAutoFormFailure, TrainingSupportMainDeckAutoFormFailureModalArgs, bool)

}  // namespace engine_core::common_ui
