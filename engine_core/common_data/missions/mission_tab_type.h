/*
 * Numbers three mission tabs from 1, so a zero-initialised value names none of them.
 */
#pragma once

#include <cstdint>

namespace engine_core::common_data {

enum class MissionTabType : int32_t { Daily = 1, Total, Event };

}  // namespace engine_core::common_data
