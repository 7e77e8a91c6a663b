#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct TrainingSupport {
    int64_t id = 0;
    int64_t mCharaId = 0;  // character or assist equipment
    int64_t level = 0;
    int64_t newLiberationLevel = 0;
    int64_t supportType = 0;  // a TrainingSupportType
    int64_t trainerId = 0;
    List<int64_t> statusIdList;  // drawn statuses of an assist equipment
    int64_t cardType = 0;
    List<int64_t> mTrainingCardCharaIdList;
};
RECORD(TrainingSupport, id, mCharaId, level, newLiberationLevel, supportType, trainerId, statusIdList, cardType,
       mTrainingCardCharaIdList)

}  // namespace engine_core::networking
