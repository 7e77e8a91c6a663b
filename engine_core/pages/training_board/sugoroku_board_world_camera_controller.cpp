/*
 * Moves the board's camera with a character and passes the player's fingers on to a second, manual
 * camera control. Follow and GlideToAsync share `move` and `currentFollowTarget`: while a glide
 * runs there is no target, and afterwards OnLateUpdate keeps the camera on it.
 */
#include "engine_core/pages/training_board/sugoroku_board_world_camera_controller.h"

#include "engine_core/utilities/async_task_utility.h"
#include "engine_core/utilities/camera_output_sender_input_handler.h"
#include "engine_core/utilities/manual_controllable_camera.h"
#include "platform/animation/tween.h"

namespace engine_core::pages {

COMPONENT(SugorokuBoardWorldCameraController, cameraOutputSender, manualCamera, inputHandler, cameraOffset,
          firstMoveDuration, firstMoveEaseType, followDistanceZ, resetManualCameraSeconds)

Vector3 SugorokuBoardWorldCameraController::CameraPosition(const Transform& target) const {
    // The depth of the target is left out, because it changes with its height on the board. The
    // camera therefore keeps a constant z.
    Vector2 place = target.Position().Xy() + cameraOffset.Xy();
    return {place, cameraOffset.z - followDistanceZ};
}

void SugorokuBoardWorldCameraController::Follow(const Transform& target) {
    // Without this, a running glide would go on moving the camera against the new target.
    move.Cancel();
    currentFollowTarget = &target;
}

Task<> SugorokuBoardWorldCameraController::GlideToAsync(Ref<Transform> target, float speed, CancellationToken token) {
    CancellationToken run = move.Renew(token);
    // OnLateUpdate would otherwise overwrite the glide in each frame. The goal is calculated once,
    // so a target that moves meanwhile is caught up with only at the end. A speed of 2 halves the
    // duration; 0 isn't allowed.
    currentFollowTarget = {};
    auto glide = tweens::MoveWorld(GetTransform(), CameraPosition(*target), firstMoveDuration / speed);
    co_await glide->SetEase(firstMoveEaseType).Wait(run);
    currentFollowTarget = target.get();
}

void SugorokuBoardWorldCameraController::OnLateUpdate() {
    if (currentFollowTarget) GetTransform().SetPosition(CameraPosition(*currentFollowTarget));
}

void SugorokuBoardWorldCameraController::OnEnabled() {
    inputHandler->onDrag.Subscribe(fingers, [this](Vector2 delta) { manualCamera->Drag(delta); });
    inputHandler->onPinch.Subscribe(fingers, [this](float delta) { manualCamera->Pinch(delta); });
}

void SugorokuBoardWorldCameraController::OnDisabled() {
    // Ends what OnEnabled subscribed. Otherwise each drag would count twice after the component is
    // enabled again.
    fingers.End();
}

bool SugorokuBoardWorldCameraController::IsEnableCameraManualControl() const {
    return inputHandler->IsEnableInput();
}

void SugorokuBoardWorldCameraController::SetEnableCameraManualControl(bool value) {
    inputHandler->SetInputEnabled(value);
}

Task<> SugorokuBoardWorldCameraController::ResetManualCameraAsync(CancellationToken token) {
    manualCamera->StartResetCamera(resetManualCameraSeconds);
    // The wait merely lasts as long as the reset. The token ends the wait, but isn't given to the
    // reset.
    return utilities::AsyncTaskUtility::DelaySeconds(resetManualCameraSeconds, 1.0f, std::move(token));
}

void SugorokuBoardWorldCameraController::SetCameraEnabled(bool value) {
    cameraOutputSender->AttachedCamera()->SetEnabled(value);
}

Vector3 SugorokuBoardWorldCameraController::WorldToScreenPoint(Vector3 place) const {
    Vector3 shown = cameraOutputSender->AttachedCamera()->WorldToViewport(place);
    auto& picture = dynamic_cast<RectTransform&>(cameraOutputSender->OutputImage()->GetTransform());
    // The viewport runs from 0 to 1, so (0.5, 0.25) in a picture of 1000 by 800 becomes (500,
    // 200). The depth is passed on unscaled.
    return {shown.Xy() * picture.Size(), shown.z};
}

}  // namespace engine_core::pages
