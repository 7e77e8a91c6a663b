#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "platform/objects/component.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// Animates the result and then the rewards. The animator on the same object has a state for each.
class InGameBattleResultTypeAnimator : public Component {
public:
    // Returns when the animation has ended.
    Task<> PlayResultAsync(in_games::BattleResultType resultType, CancellationToken token);
    Task<> PlayShowRewardAsync(CancellationToken token);
};

}  // namespace engine_core::pages
