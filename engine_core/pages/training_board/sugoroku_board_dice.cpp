// The dice of the board, from the kick to the number.

#include "engine_core/pages/training_board/sugoroku_board_character_pin_renderer.h"
#include "engine_core/pages/training_board/sugoroku_board_world_manager.h"
#include "engine_core/utilities/async_task_utility.h"

namespace engine_core::pages {

namespace {

// From the beginning of the kick until the foot hits.
constexpr float KickSeconds = 0.46666667f;

}  // namespace

Task<> SugorokuBoardWorldManager::PlayShowDiceAnimationAsync(int64_t, CancellationToken) {
    co_return;
}

Task<> SugorokuBoardWorldManager::PlayCharaShootAnimationAsync(CancellationToken token) {
    return currentPointPinRenderer->PlayAnimationAsync(skeletons::SkeletonCharacterAnimationType::sugoroku_shoot,
                                                       Speed(), std::move(token));
}

Task<> SugorokuBoardWorldManager::WaitCharaShootTimingAsync(CancellationToken token) {
    co_await utilities::AsyncTaskUtility::DelaySeconds(KickSeconds, Speed(), token);
    VibrateOnBoard(TrainingDiceHapticType::DiceKickHit);
}

Task<> SugorokuBoardWorldManager::PlayDiceRollOnlyAnimationAsync(List<int64_t>, float duration,
                                                                 CancellationToken token) {
    return utilities::AsyncTaskUtility::DelaySeconds(duration, 1.0f, std::move(token));
}

Task<> SugorokuBoardWorldManager::PlayDiceResultOnlyAnimationAsync(List<int64_t>, CancellationToken) {
    VibrateOnBoard(TrainingDiceHapticType::DiceRollDecide);
    co_return;
}

Task<> SugorokuBoardWorldManager::PlayHideDiceAnimationAsync(CancellationToken) {
    co_return;
}

}  // namespace engine_core::pages
