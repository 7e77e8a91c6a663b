#pragma once

#include "engine_core/common_data/training/training_action_log_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/navigation/destination.h"
#include "engine_core/pages/training/training_next_page.h"

namespace engine_core::pages {

// The arguments of all pages in a training.
struct TrainingPageArgs {
    Ref<common_data::TrainingProgressData> progress;
    Ref<common_data::TrainingActionLogData> actionLog = {};  // the player's last action
    // For `TrainingEventAdv`: shows the advice before the first turn, and not the event's own story.
    bool isAdvice = false;
};
PAGES(TrainingPageType, TrainingPageArgs)

}  // namespace engine_core::pages
