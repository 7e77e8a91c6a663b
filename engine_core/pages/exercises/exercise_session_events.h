#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/bound_event.h"
#include "platform/streams/stream.h"

namespace engine_core::pages {

ENUM(ExerciseSessionActionType, SetTimelineSpeed, InvokeEngineEvent, SetSceneObjectActive)
ENUM(ExerciseSessionTriggerMode, ByBonusPercentage, ByEventKey)

struct ExerciseSessionAction {
    ExerciseSessionActionType actionType = ExerciseSessionActionType::SetTimelineSpeed;
    // The action is applied to all objects with this name below the parent. If no parent is set, they have to be below
    // the receiver.
    Maybe<SceneObject> parentObject;
    std::string targetObjectName;
    bool active = false;
    float timelineSpeed = 1;
    BoundEvent<> engineEvent;
};
RECORD(ExerciseSessionAction, actionType, parentObject, targetObjectName, active, timelineSpeed, engineEvent)

struct ExerciseSessionEventBinding {
    ExerciseSessionTriggerMode triggerMode = ExerciseSessionTriggerMode::ByEventKey;
    std::string receivedEventKey;
    // The action runs at this rate and at each higher one.
    int32_t receivedBonusPercentage = 0;
    List<ExerciseSessionAction> actions;
};
RECORD(ExerciseSessionEventBinding, triggerMode, receivedEventKey, receivedBonusPercentage, actions)

// Runs actions in a layout, either when the rate reaches a value or when an animation sends a word:
//
//     + ExerciseSessionEventReceiver  eventBindings=[
//         {triggerMode: ByBonusPercentage, receivedBonusPercentage: 180, actions: [
//             {actionType: SetSceneObjectActive, targetObjectName: SecondBall, active: true}]}]
class ExerciseSessionEventReceiver : public Component {
public:
    List<ExerciseSessionEventBinding> eventBindings;

    void OnEvent(int64_t receivedBonusPercentage, const std::string& receivedEventKey);
    // Undoes the actions of the last binding.
    void OnClosed();

    Stream<float> TimelineSpeedChanged() const { return timelineSpeedChanged; }

private:
    void Execute(const ExerciseSessionAction& action);
    void Revert(const ExerciseSessionAction& action);
    void SwitchObjects(const ExerciseSessionAction& action, bool on) const;

    List<ExerciseSessionAction> executedActions;
    Subject<float> timelineSpeedChanged;
};

}  // namespace engine_core::pages
