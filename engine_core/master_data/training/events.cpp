/*
 * Defines the tables for training events, their previews and their rewards, and finds the preview
 * that belongs to an event.
 */
#include "engine_core/master_data/training/events.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(TrainingEvent)
DEFINE_MASTER_TABLE(TrainingEventCounter)
DEFINE_MASTER_TABLE(TrainingEventPreview)
DEFINE_MASTER_TABLE(TrainingEventReward)
DEFINE_MASTER_TABLE(TrainingEventRewardTypeDetail)
DEFINE_MASTER_TABLE(TrainingEventRewardTypeGroup)
DEFINE_MASTER_TABLE(TrainingIntentionalEvent)
DEFINE_MASTER_TABLE(TrainingRouletteDisplay)

Ref<const TrainingEventPreviewMasterObject> TrainingEventPreviewMasterContainer::FindByEventMId(
    int64_t trainingEventMId) const {
    // Nothing stops several rows from naming the same event. The first that RowsBy gives is
    // returned, and the others can't be reached through this method.
    return RowsBy(&TrainingEventPreviewMasterValueObject::mTrainingEventId, trainingEventMId).First();
}

}  // namespace engine_core::master_data
