#pragma once

#include "engine_core/networking/endpoints/user.h"

namespace engine_core::common_data {
enum class LockTargetContentType : int64_t;
}

namespace engine_core::networking {

// Tells the server that the player has seen which contents were unlocked for him.
class ContentLockAPIConnector {
public:
    static Task<UserUpdateViewedSystemEffectAPIResponse> CallUpdateViewedSystemEffectApiAsync(
        common_data::LockTargetContentType contentType, CancellationToken token);
    // Sends one request for each content, all at the same time.
    static Task<List<UserUpdateViewedSystemEffectAPIResponse>> CallUpdateViewedSystemEffectListApiAsync(
        List<common_data::LockTargetContentType> contentTypes, CancellationToken token);
};

}  // namespace engine_core::networking
