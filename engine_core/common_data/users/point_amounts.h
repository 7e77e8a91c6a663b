#pragma once

#include <map>

#include "engine_core/engine_core.h"

namespace engine_core::common_data {

// A price, or what is given: how many, by the id of the point.
using PointAmounts = std::map<int64_t, int64_t>;

}  // namespace engine_core::common_data
