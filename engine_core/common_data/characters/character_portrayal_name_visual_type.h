#pragma once

#include <cstdint>

namespace engine_core::common_data {

// Which lettering of a character's name is shown.
enum class CharacterPortrayalNameVisualType : int32_t { Basic, Battle };

}  // namespace engine_core::common_data
