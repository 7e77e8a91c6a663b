/*
 * Runs the actions bound to a rate or to a word, and undoes recorded ones when the layout closes.
 * An action sends a speed to the subscribers, calls a bound event or switches objects by name.
 * Bindings are tried in the order of the list, and several can match the same event.
 */
#include "engine_core/pages/exercises/exercise_session_events.h"

namespace engine_core::pages {

COMPONENT(ExerciseSessionEventReceiver, eventBindings)

void ExerciseSessionEventReceiver::OnEvent(int64_t receivedBonusPercentage, const std::string& receivedEventKey) {
    // A copy, because an action may change the layout and with it this list.
    const List<ExerciseSessionEventBinding> bindings = eventBindings;
    for (const ExerciseSessionEventBinding& binding : bindings) {
        // A rate matches each threshold that it reaches. With bindings at 180 and 300, a rate of
        // 250 runs the first but not the second, and a later 320 runs both.
        bool isMeant = binding.triggerMode == ExerciseSessionTriggerMode::ByBonusPercentage
                           ? receivedBonusPercentage >= binding.receivedBonusPercentage
                           : receivedEventKey == binding.receivedEventKey;
        if (!isMeant) continue;
        executedActions.Clear();
        for (const ExerciseSessionAction& action : binding.actions) {
            Execute(action);
            executedActions.Add(action);
        }
    }
}

void ExerciseSessionEventReceiver::OnClosed() {
    // The list is emptied before anything is undone, so a second call finds nothing to revert.
    for (const ExerciseSessionAction& action : std::exchange(executedActions, {})) Revert(action);
}

void ExerciseSessionEventReceiver::Execute(const ExerciseSessionAction& action) {
    using enum ExerciseSessionActionType;
    switch (action.actionType) {
        case SetTimelineSpeed: return timelineSpeedChanged.Send(action.timelineSpeed);
        case InvokeEngineEvent: return action.engineEvent.Invoke();
        case SetSceneObjectActive: return SwitchObjects(action, action.active);
    }
}

void ExerciseSessionEventReceiver::Revert(const ExerciseSessionAction& action) {
    using enum ExerciseSessionActionType;
    // The speed returns to 1, not to an earlier value, and objects get the opposite of what the
    // action set. A bound event has no reverse, so nothing happens for it.
    if (action.actionType == SetTimelineSpeed) timelineSpeedChanged.Send(1);
    if (action.actionType == SetSceneObjectActive) SwitchObjects(action, !action.active);
}

void ExerciseSessionEventReceiver::SwitchObjects(const ExerciseSessionAction& action, bool on) const {
    if (action.targetObjectName.empty()) return;
    const SceneObject& root = action.parentObject ? *action.parentObject : Owner();
    for (const Ref<Transform>& place : root.GetAllInChildren<Transform>(true)) {
        if (place->Name() == action.targetObjectName) place->Owner().SetActive(on);
    }
}

}  // namespace engine_core::pages
