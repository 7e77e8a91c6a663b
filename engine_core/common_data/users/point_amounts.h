#pragma once

#include <map>

#include "engine_core/engine_core.h"

namespace engine_core::common_data {

// Amounts of points by their ids: a price, or what somebody gets.
using PointAmounts = std::map<int64_t, int64_t>;

}  // namespace engine_core::common_data
