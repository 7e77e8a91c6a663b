#pragma once

#include <cstdint>

namespace engine_core::common_data {

enum class UnitCharacterPositionType : int32_t { None, Captain, SubCaptain };

}  // namespace engine_core::common_data
