/*
 * Numbers a choice of side, from None at 0 to All at 3.
 */
#pragma once

#include <cstdint>

namespace engine_core::in_games {

enum class BattleTeamSideType : int32_t { None, Left, Right, All };

}  // namespace engine_core::in_games
