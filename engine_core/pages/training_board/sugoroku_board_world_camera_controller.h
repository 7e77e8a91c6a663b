#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/ease.h"
#include "platform/objects/transform.h"

namespace engine_core::utilities {
class CameraOutputSender;
class CameraOutputSenderInputHandler;
class ManualControllableCamera;
}  // namespace engine_core::utilities

namespace engine_core::pages {

// Belongs on the parent of the board's camera. It follows a character, and the player can move the camera in addition.
class SugorokuBoardWorldCameraController : public Component {
public:
    Link<utilities::CameraOutputSender> cameraOutputSender;
    Link<utilities::ManualControllableCamera> manualCamera;
    Link<utilities::CameraOutputSenderInputHandler> inputHandler;
    Vector3 cameraOffset;

    // These functions move the camera, at once or gradually. A new movement ends the old one.
    void Follow(const Transform& target);
    Task<> GlideToAsync(Ref<Transform> target, float speed, CancellationToken token);

    bool IsEnableCameraManualControl() const;
    void SetEnableCameraManualControl(bool value);
    Task<> ResetManualCameraAsync(CancellationToken token);
    void SetCameraEnabled(bool value);
    // The position of a place in the camera's picture, in units from its lower left corner.
    Vector3 WorldToScreenPoint(Vector3 place) const;

protected:
    void OnEnabled() override;
    void OnLateUpdate() override;
    void OnDisabled() override;
    void OnDestroyed() override { move.Cancel(); }

private:
    Vector3 CameraPosition(const Transform& target) const;

    float firstMoveDuration = 1;
    Ease firstMoveEaseType = Ease::Linear;
    float followDistanceZ = 10;
    float resetManualCameraSeconds = 0.1f;

    Link<const Transform> currentFollowTarget;
    RenewableSource move;
    SubscriptionBag fingers;
};

}  // namespace engine_core::pages
