/*
 * Runs one 3D layout of an exercise: it fills the places with figures, starts and ends their
 * animations, passes rates and words to the event receiver and fits the camera to the picture. A
 * speed set by an action comes back through the receiver's stream and goes from there to the
 * places and props below this object. OnCreated has to store the camera's own values before the
 * first fit, because FitCamera computes from them.
 */
#include "engine_core/pages/exercises/exercise_session_3d_layout_switcher.h"

#include <numbers>

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/pages/exercises/exercise_session_controllers.h"
#include "engine_core/pages/exercises/exercise_session_events.h"
#include "engine_core/pages/exercises/exercise_show.h"
#include "platform/objects/methods.h"
#include "platform/render/camera.h"

namespace engine_core::pages {

COMPONENT(ExerciseSession3dLayoutSwitcher, trainingCharacterController, supportCharacterModels, eventReceiver,
          outputCamera, referenceAspect, widestAspect)
METHODS(ExerciseSession3dLayoutSwitcher, OnReceivedEvent)

namespace {

Task<> Place(Ref<ExerciseSessionCharacterController> place, Ref<ExerciseSessionModelPool> pool,
             Ref<common_data::PlainCharacterMasterWrapData> character, CancellationToken token) {
    try {
        co_await place->SetDataAsync(pool, character, token);
    } catch (const std::exception& error) {
        // A cancelled load has to end the whole preparation, so it is thrown on here. Other errors
        // are only logged, and the remaining figures still load.
        token.ThrowIfCancelled();
        Log::Warning("An exercise goes on without one of its figures: " + std::string(error.what()));
    }
}

}  // namespace

void ExerciseSession3dLayoutSwitcher::OnCreated() {
    baseVerticalFov = outputCamera->fieldOfView;
    baseOrthographicSize = outputCamera->orthographicSize;
    eventReceiver->TimelineSpeedChanged().Subscribe(DestroyToken(), [this](float speed) { SetAnimationSpeed(speed); });
    FitCamera();
}

Task<> ExerciseSession3dLayoutSwitcher::SetDataAsync(std::shared_ptr<const ExerciseShow> show,
                                                     Ref<ExerciseSessionModelPool> pool, CancellationToken token) {
    List<Task<>> loads = {Place(trainingCharacterController, pool, show->trainee, token)};
    for (int32_t i = 0; i < supportCharacterModels.Count(); ++i) {
        if (i < show->supporters.Count()) {
            loads.Add(Place(supportCharacterModels[i], pool, show->supporters[i], token));
        } else {
            // Places without a supporter are emptied. With three places and one supporter, the
            // first is loaded and the other two are reset. Supporters beyond the number of places
            // are not shown.
            supportCharacterModels[i]->ResetData();
        }
    }
    co_await WhenAll(loads);
}

void ExerciseSession3dLayoutSwitcher::OnOpened() {
    Owner().SetActive(true);
    SetAnimationSpeed(1);
    trainingCharacterController->OnOpened();
    for (const auto& supporter : supportCharacterModels) supporter->OnOpened();
}

void ExerciseSession3dLayoutSwitcher::OnClosed() {
    trainingCharacterController->ResetData();
    for (const auto& supporter : supportCharacterModels) supporter->ResetData();
    // The places are already empty here, so a speed sent while actions are undone reaches props
    // but no figure. Figures get their speed again in the next OnOpened.
    eventReceiver->OnClosed();
    Owner().SetActive(false);
}

void ExerciseSession3dLayoutSwitcher::OnReceivedEvent(int64_t receivedBonusPercentage,
                                                      const std::string& receivedEventKey) {
    eventReceiver->OnEvent(receivedBonusPercentage, receivedEventKey);
}

void ExerciseSession3dLayoutSwitcher::SetAnimationSpeed(float speed) {
    for (const auto& place : Owner().GetAllInChildren<ExerciseSessionCharacterController>(true)) {
        place->SetAnimatorSpeed(speed);
    }
    for (const auto& prop : Owner().GetAllInChildren<ExerciseSessionProp>(true)) prop->SetSpeed(speed);
}

void ExerciseSession3dLayoutSwitcher::FitCamera() {
    constexpr float Radians = std::numbers::pi_v<float> / 180;
    float aspect = outputCamera->Aspect();
    // On narrow screens the visible width stays the same. On very wide screens it is limited to the width of the
    // painted place.
    float seen = std::max(1.0f, referenceAspect.x / referenceAspect.y / aspect) * std::min(1.0f, widestAspect / aspect);
    // Both values start from the stored ones, not from the current ones, or the change would grow
    // with each frame. For a reference of 9:16, an aspect of 0.45 gives 0.5625 / 0.45 = 1.25 times
    // the height. With a widest aspect of 1.78, an aspect of 2 gives 0.89.
    outputCamera->orthographicSize = baseOrthographicSize * seen;
    // The visible height grows with the tangent of half the angle, not with the angle itself. An
    // angle of 60 degrees and a factor of 1.25 give about 71.6 degrees, not 75.
    outputCamera->fieldOfView = 2 * std::atan(std::tan(baseVerticalFov / 2 * Radians) * seen) / Radians;
}

}  // namespace engine_core::pages
