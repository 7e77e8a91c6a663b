#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/endpoints/training.h"

namespace engine_core::common_data {
class TrainingProgressData;
}

namespace engine_core::pages {

// Shows everything about a running training, and lets the player leave it. The answer tells the caller what to do when
// the window has closed.
struct TrainingMenuAnswer {
    // Whether the player goes home. The training can be continued later, or has ended.
    bool isLeaving = false;
    // The data of a new training that replaces the one that has ended.
    Optional<networking::TrainingStartAPIPost> newRun = {};
};
struct TrainingPageMenuModalArgs {
    Ref<common_data::TrainingProgressData> progress;
    // Whether the player can leave the training at the moment. Called again and again, since it can change.
    std::function<bool()> canExitTraining;
};
WINDOW(TrainingPageMenu, TrainingPageMenuModalArgs, TrainingMenuAnswer)

// Shows the present state of the trainee.
struct TrainingProcessCharacterDetailModalArgs {
    Ref<common_data::TrainingProgressData> progress;
};
WINDOW(TrainingProcessCharacterDetail, TrainingProcessCharacterDetailModalArgs)

// Settings for how much a training plays by itself, and how fast.
WINDOW(TrainingAutoSetting)

// Offers to repeat the training with the same deck. Returns the data for `StartTrainingAsync`. The old training has
// ended by then.
struct TrainingTryAgainModalArgs {
    Ref<common_data::TrainingProgressData> progress;
    // Whether the old training is already over.
    bool isResult = false;
};
WINDOW(TrainingTryAgain, TrainingTryAgainModalArgs, Optional<networking::TrainingStartAPIPost>)

// Asks whether the player wants to use a turn to rest. He can choose not to be asked again.
WINDOW(TrainingRestActionConfirmation, common_ui::NoArguments, bool)

}  // namespace engine_core::pages
