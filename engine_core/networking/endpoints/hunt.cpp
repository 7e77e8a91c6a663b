/*
 * Finds a hunt result by matching the requested id against each record's mHuntTimetableId field.
 */
#include "engine_core/networking/endpoints/hunt.h"

namespace engine_core::networking {

const HuntResultStatus* HuntGetDataAPIResponse::GetHuntResultStatus(int64_t mHuntTimetableId) const {
    return huntResultList.Find(&HuntResultStatus::mHuntTimetableId, mHuntTimetableId);
}

}  // namespace engine_core::networking
