/*
 * Names three elements; None is 0, so value-initialised variables hold it.
 */
#pragma once

#include <cstdint>

namespace engine_core::common_data {

enum class CharacterElementType : int32_t { None, Power, Technique, Mind };

}  // namespace engine_core::common_data
