/*
 * Passes a state name to the animator as a trigger and returns the resulting task directly,
 * without awaiting it in this function.
 */
#include "engine_core/pages/battle/results/in_game_battle_result_page_animator.h"

#include "engine_core/extensions/animator_extensions.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameBattleResultPageAnimator)

Task<> InGameBattleResultPageAnimator::Play(const char* state, CancellationToken token) {
    return extensions::SetTriggerAsync(TheAnimator(), state, std::move(token));
}

}  // namespace engine_core::pages
