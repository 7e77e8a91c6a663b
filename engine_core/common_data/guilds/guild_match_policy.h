#pragma once

#include <cstdint>

namespace engine_core::common_data {

// A guild's stance toward guild battles.
enum class GuildMatchPolicy : int64_t { None, Positive, One, Private };

}  // namespace engine_core::common_data
