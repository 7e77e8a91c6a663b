#include "engine_core/networking/endpoints/hunt.h"

namespace engine_core::networking {

const HuntResultStatus* HuntGetDataAPIResponse::GetHuntResultStatus(int64_t mHuntTimetableId) const {
    return huntResultList.Find([=](const auto& result) { return result.mHuntTimetableId == mHuntTimetableId; });
}

}  // namespace engine_core::networking
