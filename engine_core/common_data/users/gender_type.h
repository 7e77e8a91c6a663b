#pragma once

#include <cstdint>

namespace engine_core::common_data {

enum class GenderType : int32_t { None, Male, Female };

}  // namespace engine_core::common_data
