#pragma once

#include <cstdint>

namespace engine_core::common_data {

// The player's energies. The values are ids of the stamina table.
enum class EnergyType : int32_t { Training = 1, VersusEnemyRegularMatch = 2, VersusEnemyEventMatch = 4 };

}  // namespace engine_core::common_data
