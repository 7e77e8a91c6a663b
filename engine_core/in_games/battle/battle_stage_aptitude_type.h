/*
 * Numbers the aptitude grades from None at 0 to Excellent at 3.
 */
#pragma once

#include <cstdint>

namespace engine_core::in_games {

enum class BattleStageAptitudeType : int32_t { None, Normal, Good, Excellent };

}  // namespace engine_core::in_games
