#pragma once

#include "engine_core/scenes/scene_event_receiver_base.h"

namespace engine_core::common_data {
class TrainingActionLogData;
class TrainingProgressData;
}  // namespace engine_core::common_data

namespace engine_core::scenes {

enum class TrainingPageStartType { NewData, ResumeInterruptedData, ReturnFromInGame };

class TrainingSceneArgs final : public SceneEventReceiverArgumentsBase {
public:
    // `actionLog` is the state of the training before the match from which the player returns.
    TrainingSceneArgs(TrainingPageStartType startType, Ref<common_data::TrainingProgressData> progress,
                      Ref<common_data::TrainingActionLogData> actionLog = {});
    ~TrainingSceneArgs() override;

    const TrainingPageStartType startType;
    const Ref<common_data::TrainingProgressData> progress;
    const Ref<common_data::TrainingActionLogData> actionLog;
};

// The scene of a training, from its first turn to its result.
class TrainingSceneEventReceiver : public SceneEventReceiverOf<TrainingSceneArgs> {
public:
    using Args = TrainingSceneArgs;

protected:
    scenes::SceneType SceneType() const override { return scenes::SceneType::TrainingScene; }
    void OnSceneLoaded() override;
};

}  // namespace engine_core::scenes
