#include "engine_core/pages/training_board/sugoroku_board_dice_animator.h"

#include "engine_core/extensions/animator_extensions.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/utilities/async_task_utility.h"
#include "platform/loop/frame_loop.h"

namespace engine_core::pages {

COMPONENT(SugorokuBoardDiceAnimator, closeDelayMilliseconds, diceRenderer, diceFaceSprites)

namespace {

void Sound(const char* cue) {
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Training, cue, 1, false);
}

}  // namespace

Task<> SugorokuBoardDiceAnimator::PlayAsync(const char* trigger, float speed, CancellationToken token) {
    Ref<Animator> animator = Get<Animator>();
    animator->speed = speed;
    return extensions::SetTriggerAsync(animator, trigger, std::move(token));
}

Task<> SugorokuBoardDiceAnimator::PlayOpenAsync(float speed, CancellationToken token) {
    diceRenderer->SetSprite(diceFaceSprites.Last());
    return PlayAsync("Open", speed, std::move(token));
}

void SugorokuBoardDiceAnimator::Roll(float speed) {
    isRolling = true;
    Sound("Sfx_SugorokuBoardDiceAnimator_Roll");
    Detach(PlayAsync("Roll", speed, DestroyToken()));
}

void SugorokuBoardDiceAnimator::OnUpdate() {
    constexpr double facesPerSecond = 14;
    if (!isRolling) return;
    // The same face never follows itself.
    auto face = static_cast<int64_t>(Clock::Time() * facesPerSecond) * 5 % diceFaceSprites.Count();
    diceRenderer->SetSprite(diceFaceSprites[face]);
}

Task<> SugorokuBoardDiceAnimator::PlayStopAsync(int64_t rollNumber, float speed, CancellationToken token) {
    if (rollNumber < 1 || rollNumber > diceFaceSprites.Count()) co_return;
    isRolling = false;
    diceRenderer->SetSprite(diceFaceSprites[rollNumber - 1]);
    Sound("Sfx_SugorokuBoardDiceAnimator_Stop");
    co_await PlayAsync("Stop", speed, std::move(token));
}

Task<> SugorokuBoardDiceAnimator::PlayCloseAsync(float speed, CancellationToken token) {
    isRolling = false;
    co_await utilities::AsyncTaskUtility::DelaySeconds(static_cast<float>(closeDelayMilliseconds) / 1000, speed, token);
    co_await PlayAsync("Close", speed, token);
}

}  // namespace engine_core::pages
