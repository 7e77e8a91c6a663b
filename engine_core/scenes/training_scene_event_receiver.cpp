#include "engine_core/scenes/training_scene_event_receiver.h"

#include "engine_core/common_data/training/training_action_log_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::scenes {

COMPONENT(TrainingSceneEventReceiver)

TrainingSceneArgs::TrainingSceneArgs(TrainingPageStartType startType, Ref<common_data::TrainingProgressData> progress,
                                     Ref<common_data::TrainingActionLogData> actionLog)
    : startType(startType), progress(std::move(progress)), actionLog(std::move(actionLog)) {
    if (!this->progress) throw ArgumentNullError("progress");
}
TrainingSceneArgs::~TrainingSceneArgs() = default;

void TrainingSceneEventReceiver::OnSceneLoaded() {
    if (!Arguments()) throw ArgumentNullError("arguments");
    Detach(pages::TrainingRootPageManager::Instance()->OpenFirstPageAsync(Arguments(), DestroyToken()));
}

}  // namespace engine_core::scenes
