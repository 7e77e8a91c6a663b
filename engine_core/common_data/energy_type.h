#pragma once

#include "platform/record.h"

namespace engine_core::common_data {

// The player's energies. The values are ids of the stamina table.
ENUM(EnergyType, Training = 1, VersusEnemyRegularMatch = 2, VersusEnemyEventMatch = 4)

}  // namespace engine_core::common_data
