#pragma once

#include <unordered_set>

#include "engine_core/common_data/decks/training_deck_auto_build.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// What a training begins with, or began with.
struct TrainingDeckDetailModalArgs {
    common_data::TrainingDeckData deck;
    // Cards that are worth more in the training, by master ids.
    std::unordered_set<int64_t> boosted = {};
};
WINDOW(TrainingDeckDetail, TrainingDeckDetailModalArgs)

// What is to count when a deck is filled.
WINDOW(TrainingSupportMainDeckAutoBuild, NoArguments, Optional<common_data::TrainingSupportMainDeckAutoBuildType>)

// Before the game's recommendation takes the place of a deck. The player can say that he needn't be asked.
WINDOW(TrainingSupportMainDeckAutoFormConfirmation, NoArguments, bool)

// The player lacks something of what is recommended. Answers whether his best ones are to fill the deck instead.
struct TrainingSupportMainDeckAutoFormFailureModalArgs {
    // With what he lacks.
    common_data::TrainingDeckData recommended;
};
WINDOW(TrainingSupportMainDeckAutoFormFailure, TrainingSupportMainDeckAutoFormFailureModalArgs, bool)

}  // namespace engine_core::common_ui
