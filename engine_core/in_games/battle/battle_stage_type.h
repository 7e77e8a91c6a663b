#pragma once

#include <cstdint>

namespace engine_core::in_games {

// The kinds of pitch that characters are good or bad on.
enum class BattleStageType : int32_t {
    None,
    BattleStage1,
    BattleStage2,
    BattleStage3,
    BattleStage4,
    BattleStage5,
    BattleStage6,
    BattleStage7,
    BattleStage8,
    BattleStage9,
    BattleStage10
};

}  // namespace engine_core::in_games
