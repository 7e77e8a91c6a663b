#pragma once

#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/scenes/scene_event_receiver_base.h"

namespace engine_core::scenes {

enum class TrainingPageStartType { NewData, ResumeInterruptedData, ReturnFromInGame };

// How a training begins, and with what.
class TrainingSceneArgs final : public SceneEventReceiverArgumentsBase {
public:
    TrainingSceneArgs(TrainingPageStartType startType, Ref<common_data::TrainingProgressData> progress)
        : startType(startType), progress(std::move(progress)) {}
    const TrainingPageStartType startType;
    const Ref<common_data::TrainingProgressData> progress;
};

}  // namespace engine_core::scenes
