/*
 * Numbers six kinds from 1 to 6; 0 has no name.
 */
#pragma once

#include <cstdint>

namespace engine_core::common_data {

enum class CharacterGrowthType : int32_t { None = -1, Power = 1, Body, Vision, Technique, Stamina, Quickness };

}  // namespace engine_core::common_data
