#pragma once

#include "platform/record.h"

namespace engine_core::common_data {

// The player's energies. The values are ids of the stamina table.
enum class EnergyType : int32_t { Training = 1, VersusEnemyRegularMatch = 2, VersusEnemyEventMatch = 4 };
ENUM_NAMES(EnergyType, Training, VersusEnemyRegularMatch, VersusEnemyEventMatch)

}  // namespace engine_core::common_data
