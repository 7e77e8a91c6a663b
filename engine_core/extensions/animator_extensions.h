#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/animator.h"

// Steps of an animator that can be awaited. They poll once per frame, and end normally when the animator is gone or
// plays no clip.
namespace engine_core::extensions {

// Sets the trigger and waits until the state that it leads to has played to its end. `onEnterState` is called as soon
// as the animator shows any change.
Task<> SetTriggerAsync(Ref<Animator> animator, NameHash trigger, CancellationToken token,
                       std::function<void()> onEnterState = {}, bool resetAllTriggers = true);
// Waits until the present state has ended, or the one that follows it within a frame.
Task<> WaitCurrentEndAsync(Ref<Animator> animator, CancellationToken token);
// Waits until the animator enters this state. Throws a missing reference if it is destroyed before.
Task<> WaitStateChangeAsync(Ref<Animator> animator, NameHash state, CancellationToken token);
// Plays the state from its start, and waits until it has run through so many times.
Task<> PlayStateAsync(Ref<Animator> animator, NameHash state, CancellationToken token = {}, int32_t layerIndex = 0,
                      int32_t loopCount = 1, bool resetAllTrigger = true);

void ResetAllTriggers(Animator& animator);
// Shows the state right before its end.
void SkipToEnd(Animator& animator, NameHash state);

}  // namespace engine_core::extensions
