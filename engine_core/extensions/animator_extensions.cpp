/*
 * Turns animator playback into tasks by polling its state. Most functions first start or note a
 * state, then wait for a change, and then for the end of what is playing.
 */
#include "engine_core/extensions/animator_extensions.h"

namespace engine_core::extensions {
namespace {

bool IsPlaying(const Ref<Animator>& animator, int32_t layer = 0) {
    // A destroyed animator counts as not playing, which ends the waits built on this.
    return animator && animator->PlayingClips(layer) > 0;
}

Task<> WaitChange(Ref<Animator> animator, AnimatorStateInfo before, CancellationToken token) {
    return WaitWhile([=] { return IsPlaying(animator) && animator->CurrentState() == before; }, token);
}

Task<> WaitEnd(Ref<Animator> animator, CancellationToken token) {
    return WaitWhile([=] { return IsPlaying(animator) && animator->CurrentState().normalizedTime < 1; }, token);
}

}  // namespace

Task<> SetTriggerAsync(Ref<Animator> animator, NameHash trigger, CancellationToken token,
                       std::function<void()> onEnterState, bool resetAllTriggers) {
    // Must come before SetTrigger(), or it would clear the new trigger as well.
    if (resetAllTriggers) animator->ResetAllTriggers();
    // Taken before the trigger is set, so that the change can be recognized.
    AnimatorStateInfo before = animator->CurrentState();
    animator->SetTrigger(trigger);
    co_await WaitChange(animator, before, token);
    // Also reached if the animator was destroyed or plays no clip, so the callback can't rely on
    // the new state.
    if (onEnterState) onEnterState();
    co_await WaitEnd(animator, token);
}

Task<> WaitCurrentEndAsync(Ref<Animator> animator, CancellationToken token) {
    co_await WaitChange(animator, animator->CurrentState(), token);
    co_await WaitEnd(animator, token);
}

Task<> WaitStateChangeAsync(Ref<Animator> animator, NameHash state, CancellationToken token) {
    return WaitUntil([=] { return animator->CurrentState().IsName(state); }, token);
}

Task<> PlayStateAsync(Ref<Animator> animator, NameHash state, CancellationToken token, int32_t layerIndex,
                      int32_t loopCount, bool resetAllTrigger) {
    if (resetAllTrigger) animator->ResetAllTriggers();
    animator->Play(state, layerIndex, 0);
    auto isUnderWay = [=] {
        if (!IsPlaying(animator, layerIndex)) return false;
        AnimatorStateInfo now = animator->CurrentState(layerIndex);
        // Right after Play() the old state may still be reported, so another name counts as under
        // way. With a loopCount of 3, the wait ends when normalizedTime reaches 3.
        return !now.IsName(state) || now.normalizedTime < loopCount;
    };
    co_await WaitWhile(isUnderWay, token);
}

void ResetAllTriggers(Animator& animator) {
    animator.ResetAllTriggers();
}

void SkipToEnd(Animator& animator, NameHash state) {
    // Just below 1, since in a looping state 1 is already the start of the next pass.
    animator.Play(state, -1, 0.999);
}

}  // namespace engine_core::extensions
