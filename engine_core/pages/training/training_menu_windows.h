#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/endpoints/training.h"

namespace engine_core::common_data {
class TrainingProgressData;
}

namespace engine_core::pages {

// Everything about a running training, and the ways out of it. It answers what its opener has to do when it has closed.
struct TrainingMenuAnswer {
    // To the club: the run waits there, or has ended.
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

// How far a training plays by itself, and how fast.
WINDOW(TrainingAutoSetting)

// The same training once more, with the same deck. Answers with what `StartTrainingAsync` needs; the old one has ended
// by then.
struct TrainingTryAgainModalArgs {
    Ref<common_data::TrainingProgressData> progress;
    // It has ended by itself.
    bool isResult = false;
};
WINDOW(TrainingTryAgain, TrainingTryAgainModalArgs, Optional<networking::TrainingStartAPIPost>)

// Whether to spend a turn resting. The player can say that he needn't be asked.
WINDOW(TrainingRestActionConfirmation, common_ui::NoArguments, bool)

}  // namespace engine_core::pages
