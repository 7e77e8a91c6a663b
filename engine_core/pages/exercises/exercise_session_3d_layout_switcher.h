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

// The root of a layout for an exercise. It knows the places of the characters, the camera, and what happens when the
// rate rises. Props with animators or particles follow its speed. Its own animation clip can send a word that starts
// further actions: `events: [(0.5, OnReceivedEvent, [0, Kick])]`.
class ExerciseSession3dLayoutSwitcher : public Component {
public:
    Link<ExerciseSessionCharacterController> trainingCharacterController;
    List<Link<ExerciseSessionCharacterController>> supportCharacterModels;
    Link<ExerciseSessionEventReceiver> eventReceiver;
    Link<Camera> outputCamera;
    // The aspect ratio for which the layout was made. Narrower pictures show the same width, and more above and below
    // it.
    Vector2 referenceAspect = {9, 16};
    // The aspect ratio of the painted background, from its upper to its lower edge.
    float widestAspect = 1.78f;

    // Loads the characters. If a figure can't be loaded, that character is missing.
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
