/*
 * Describes the automatic training in one slot: its scenario and character, its supports, and when
 * it finishes.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/characters/training_supports.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct TrainingAutoPendingStatus {
    int64_t slotNumber = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t mCharaId = 0;
    // Kept as a raw number with no enum named for it, unlike the type fields of other training
    // records.
    int64_t statusType = 0;
    ServerDate finishAt;
    List<TrainingSupport> supportDetailList;
    bool isShorten = false;
};
RECORD(TrainingAutoPendingStatus, slotNumber, mTrainingScenarioId, mCharaId, statusType, finishAt, supportDetailList,
       isShorten)

}  // namespace engine_core::networking
