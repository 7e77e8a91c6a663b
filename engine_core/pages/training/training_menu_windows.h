#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/endpoints/training.h"

namespace engine_core::common_data {
class TrainingProgressData;
}

namespace engine_core::pages {

// Everything about a running training, and the ways out of it. It answers what its opener has to do when it has closed.
struct TrainingMenuAnswer {
    // Whether the player goes home. The training waits for him, or has ended.
    bool isLeaving = false;
    // A new one, in place of that which has ended.
    Optional<networking::TrainingStartAPIPost> newRun = {};
};
struct TrainingPageMenuModalArgs {
    Ref<common_data::TrainingProgressData> progress;
    // Asked all the time: not while something is under way.
    std::function<bool()> canExitTraining;
};
WINDOW(TrainingPageMenu, TrainingPageMenuModalArgs, TrainingMenuAnswer)

// The trainee as he is by now.
struct TrainingProcessCharacterDetailModalArgs {
    Ref<common_data::TrainingProgressData> progress;
};
WINDOW(TrainingProcessCharacterDetail, TrainingProcessCharacterDetailModalArgs)

// Settings for how much a training plays by itself, and how fast.
WINDOW(TrainingAutoSetting)

// Offers the same training again, with the same deck. Answers with what `StartTrainingAsync` needs. The old training
// has ended by then.
struct TrainingTryAgainModalArgs {
    Ref<common_data::TrainingProgressData> progress;
    // Whether the old training is already over.
    bool isResult = false;
};
WINDOW(TrainingTryAgain, TrainingTryAgainModalArgs, Optional<networking::TrainingStartAPIPost>)

// Whether to spend a turn resting. The player can say that he needn't be asked.
WINDOW(TrainingRestActionConfirmation, common_ui::NoArguments, bool)

}  // namespace engine_core::pages
