#pragma once

#include <cstdint>

namespace engine_core::common_data {

// The values for which the table of ranks has grades.
enum class CharacterRankStatusType : int32_t {
    CharacterStatus = 1,
    CharacterCombatPower,
    UserVersusEnemyDeckCombatPower,
    UserCombatPower = 13,
};

}  // namespace engine_core::common_data
