#pragma once

#include <cstdint>

namespace engine_core::common_data {

enum class FriendFollowType : int32_t { None, FollowOnly, FollowedOnly, MutualFollow };

}  // namespace engine_core::common_data
