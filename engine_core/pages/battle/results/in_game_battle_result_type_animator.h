#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "platform/objects/component.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// How the result of a match comes in, and then what it has earned. The animator beside it has a state for each.
class InGameBattleResultTypeAnimator : public Component {
public:
    // Ends with the animation.
    Task<> PlayResultAsync(in_games::BattleResultType resultType, CancellationToken token);
    Task<> PlayShowRewardAsync(CancellationToken token);
};

}  // namespace engine_core::pages
