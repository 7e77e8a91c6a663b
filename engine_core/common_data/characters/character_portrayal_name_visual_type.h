#pragma once

#include <cstdint>

namespace engine_core::common_data {

// The kinds of lettering in which a character's name can be shown.
enum class CharacterPortrayalNameVisualType : int32_t { Basic, Battle };

}  // namespace engine_core::common_data
