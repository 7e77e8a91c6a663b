#pragma once

#include <cstdint>

namespace engine_core::common_data {

// What the grades of the rank table are for.
enum class CharacterRankStatusType : int32_t {
    CharacterStatus = 1,
    CharacterCombatPower,
    UserVersusEnemyDeckCombatPower,
    UserCombatPower = 13,
};

}  // namespace engine_core::common_data
