#include "engine_core/utilities/period.h"

#include "engine_core/apps/app_time.h"

namespace engine_core {

using apps::AppTime;

bool Period::IsOpen() const {
    return Contains(AppTime::Now());
}

bool Period::WasOpenAtLastReply() const {
    return Contains(AppTime::ServerTime());
}

bool Period::IsOpenBetween() const {
    return Encloses(AppTime::Now());
}

}  // namespace engine_core
