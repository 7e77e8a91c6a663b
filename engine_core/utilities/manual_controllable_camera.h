#pragma once

#include "engine_core/engine_core.h"
#include "platform/math/rect.h"
#include "platform/objects/transform.h"
#include "platform/render/camera.h"

namespace engine_core::utilities {

// Belongs on an orthographic camera. Drags and pinches move and zoom it within an area, and it can return to where it
// started.
class ManualControllableCamera final : public Component {
public:
    float dragSensitivity = 1;
    float pinchSensitivity = 0.05f;
    float minOrthographicSize = 5;
    float maxOrthographicSize = 25;

    // Moves the camera by this many pixels. `CameraOutputSenderInputHandler` sends them.
    void Drag(Vector2 screenDelta);
    void Pinch(float pinchDelta);
    // Returns to the start in this time; at once for 0.
    void StartResetCamera(float durationSeconds);

    // Sets the limits for the camera: the area around all sprites below the root, or around its transforms if there are
    // no sprites. If there are neither, the camera has no limits.
    void SetBoundsRoot(const Ref<Transform>& root) { boundaryRendererRoot = root; }
    Ref<Transform> BoundaryRendererRoot() const { return boundaryRendererRoot.Get(); }
    void SetBounds(const List<Ref<Transform>>& transforms);

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    float GetMaxAllowedOrthographicSize() const;
    Vector3 ClampPositionToBounds(Vector3 worldPosition) const;
    Optional<Bounds> TryGetBounds() const;
    void SetOrthographicSize(float size);

    Maybe<Camera> targetCamera;
    Maybe<Transform> boundaryRendererRoot;
    List<Link<Transform>> boundaryTransforms;
    Vector3 initialLocalPosition;
    float initialOrthographicSize = 0;

    bool isResettingCamera = false;
    float resetDuration = 0;
    float resetElapsed = 0;
    Vector3 resetStartPosition;
    float resetStartOrthographicSize = 0;
};

}  // namespace engine_core::utilities
