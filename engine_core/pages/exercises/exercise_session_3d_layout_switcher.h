#pragma once

#include "engine_core/engine_core.h"
#include "platform/math/vector.h"
#include "platform/objects/component.h"
#include "platform/tasks/task.h"

namespace platform {
class Camera;
}

namespace engine_core::pages {

class ExerciseSessionCharacterController;
class ExerciseSessionEventReceiver;
class ExerciseSessionModelPool;
struct ExerciseShow;

// The top of the place where an exercise is done: who stands where, the camera, and what happens as the rate climbs.
// Props with animators or particles move at its speed. Its own clip can tell a word, for which things happen, too:
// `events: [(0.5, OnReceivedEvent, [0, Kick])]`.
class ExerciseSession3dLayoutSwitcher : public Component {
public:
    Link<ExerciseSessionCharacterController> trainingCharacterController;
    List<Link<ExerciseSessionCharacterController>> supportCharacterModels;
    Link<ExerciseSessionEventReceiver> eventReceiver;
    Link<Camera> outputCamera;
    // The aspect for which the layout was made. Narrower pictures show the same width, and more above and below.
    Vector2 referenceAspect = {9, 16};
    // The aspect of the painted background, as far as the camera sees it from top to bottom.
    float widestAspect = 1.78f;

    // A character whose figure can't be loaded is missing.
    Task<> SetDataAsync(std::shared_ptr<const ExerciseShow> show, Ref<ExerciseSessionModelPool> pool,
                        CancellationToken token);
    // Starts all animations together.
    void OnOpened();
    void OnClosed();
    void OnReceivedEvent(int64_t receivedBonusPercentage, const std::string& receivedEventKey);

protected:
    void OnCreated() override;
    void OnLateUpdate() override { FitCamera(); }

private:
    void SetAnimationSpeed(float speed);
    void FitCamera();

    float baseVerticalFov = 0;
    float baseOrthographicSize = 0;
};

}  // namespace engine_core::pages
