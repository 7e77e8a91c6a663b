#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/animator.h"

// Functions that wait for an animator. They check it once in each frame, and return normally if the animator is
// destroyed or plays no clip.
namespace engine_core::extensions {

// Sets the trigger and waits until the state that it leads to has played to its end. `onEnterState` is called as soon
// as the animator shows any change.
Task<> SetTriggerAsync(Ref<Animator> animator, NameHash trigger, CancellationToken token,
                       std::function<void()> onEnterState = {}, bool resetAllTriggers = true);
// Waits until the present state has ended. If another state follows within a frame, waits for that one, too.
Task<> WaitCurrentEndAsync(Ref<Animator> animator, CancellationToken token);
// Waits until the animator enters this state. Throws a missing reference if it is destroyed before.
Task<> WaitStateChangeAsync(Ref<Animator> animator, NameHash state, CancellationToken token);
// Plays the state from its beginning, and waits until it has been repeated this many times.
Task<> PlayStateAsync(Ref<Animator> animator, NameHash state, CancellationToken token = {}, int32_t layerIndex = 0,
                      int32_t loopCount = 1, bool resetAllTrigger = true);

void ResetAllTriggers(Animator& animator);
// Shows the last moment of the state.
void SkipToEnd(Animator& animator, NameHash state);

}  // namespace engine_core::extensions
