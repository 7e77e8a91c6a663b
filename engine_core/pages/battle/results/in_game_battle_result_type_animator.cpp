/*
 * Translates the outcome of a match into an animator trigger, and has a second trigger for the
 * rewards that follow. Both functions return the animator's task as it is.
 */
#include "engine_core/pages/battle/results/in_game_battle_result_type_animator.h"

#include "engine_core/extensions/animator_extensions.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameBattleResultTypeAnimator)

Task<> InGameBattleResultTypeAnimator::PlayResultAsync(in_games::BattleResultType resultType, CancellationToken token) {
    const char* state = nullptr;
    switch (resultType) {
        case in_games::BattleResultType::Win: state = "OpenResultWin"; break;
        case in_games::BattleResultType::Lose: state = "OpenResultLose"; break;
        case in_games::BattleResultType::Draw: state = "OpenResultDraw"; break;
        // Another value throws here, before a task exists, so the caller gets the error from the
        // call itself and a null state never reaches the animator.
        default: throw ArgumentOutOfRangeError("resultType");
    }
    return extensions::SetTriggerAsync(Get<Animator>(), state, std::move(token));
}

Task<> InGameBattleResultTypeAnimator::PlayShowRewardAsync(CancellationToken token) {
    return extensions::SetTriggerAsync(Get<Animator>(), "OpenReward", std::move(token));
}

}  // namespace engine_core::pages
