#include "engine_core/common_ui/training/training_auto_play.h"

namespace engine_core::common_ui {

void TrainingAutoPlay::Begin() {
    isOn.Set(true);
}

void TrainingAutoPlay::End(TrainingAutoModeReleaseReason) {
    isOn.Set(false);
}

void TrainingAutoPlay::SetStoryGear() {}

}  // namespace engine_core::common_ui
