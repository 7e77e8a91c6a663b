#pragma once

#include <array>

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::common_data {

// Extra1 is the shooting status.
ENUM(CharacterStatusType, Body, Stamina, Technique, Vision, Quickness, Power, Extra1)

// One amount for each status, in the order of the enumeration.
using CharacterStatusValues = std::array<int64_t, 7>;

}  // namespace engine_core::common_data
