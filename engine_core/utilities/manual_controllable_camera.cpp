/*
 * Moves and zooms an orthographic camera and keeps its view within an area of the world. Drag and
 * Pinch change the position or size and then clamp the result. The area is measured anew for each
 * call, from the sprites below a root or else from a list of transforms, so it follows objects
 * that move. A reset leads back to the values stored in OnCreated, either at once or step by step
 * in OnUpdate.
 */
#include "engine_core/utilities/manual_controllable_camera.h"

#include "platform/data/number.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/render/renderer.h"

namespace engine_core::utilities {

COMPONENT(ManualControllableCamera, targetCamera, dragSensitivity, pinchSensitivity, minOrthographicSize,
          maxOrthographicSize, boundaryRendererRoot, boundaryTransforms)

void ManualControllableCamera::OnCreated() {
    // This has to come first, because the size is read from the camera below.
    if (!targetCamera) targetCamera = Get<Camera>();
    initialLocalPosition = GetTransform().LocalPosition();
    initialOrthographicSize = targetCamera->orthographicSize;
}

void ManualControllableCamera::SetBounds(const List<Ref<Transform>>& transforms) {
    boundaryTransforms = List<Link<Transform>>(transforms.begin(), transforms.end());
}

void ManualControllableCamera::Drag(Vector2 screenDelta) {
    // The orthographic size is half the height of the view. With size 5 and 1000 pixels, a pixel
    // is 0.01 units, so a drag of 100 pixels moves the camera by 1 unit at sensitivity 1.
    float unitsPerPixel = 2 * targetCamera->orthographicSize / std::max(targetCamera->PixelSize().y, 1.0f);
    Transform& transform = GetTransform();
    Vector3 way = screenDelta * unitsPerPixel * dragSensitivity;
    // The camera moves against the finger, so the world seems to follow it.
    transform.SetPosition(ClampPositionToBounds(transform.Position() - way));
}

void ManualControllableCamera::Pinch(float pinchDelta) {
    float change = pinchSensitivity * pinchDelta;
    if (NearlyEqual(change, 0)) return;
    SetOrthographicSize(targetCamera->orthographicSize + change);
    // A larger view may now reach beyond the area. The clamp uses the new size, so it has to come
    // after the change.
    GetTransform().SetPosition(ClampPositionToBounds(GetTransform().Position()));
}

void ManualControllableCamera::SetOrthographicSize(float size) {
    // std::clamp requires that the upper limit isn't below the lower one, which
    // GetMaxAllowedOrthographicSize ensures.
    targetCamera->orthographicSize = std::clamp(size, minOrthographicSize, GetMaxAllowedOrthographicSize());
}

float ManualControllableCamera::GetMaxAllowedOrthographicSize() const {
    // If the largest size is below the smallest one, the smallest one is used.
    float most = std::max(maxOrthographicSize, minOrthographicSize);
    Optional<Bounds> bounds = TryGetBounds();
    if (!bounds) return most;
    Vector3 size = bounds->Size();
    // The view has to fit in both directions. An area 16 wide and 10 high allows 5 by its height,
    // but at an aspect of 2 only 4 by its width.
    float fit = std::min(size.y / 2, size.x / 2 / std::max(targetCamera->Aspect(), 0.0001f));
    return std::min(most, std::max(fit, minOrthographicSize));
}

Vector3 ManualControllableCamera::ClampPositionToBounds(Vector3 position) const {
    Optional<Bounds> bounds = TryGetBounds();
    if (!bounds) return position;
    // If the area is smaller than the camera's view, the camera stays in the middle.
    auto held = [](float at, float min, float max, float half) {
        // For an area from 0 to 20, a half view of 4 allows 4 to 16, while one of 12 gives the
        // middle, 10.
        return min + half > max - half ? (min + max) / 2 : std::clamp(at, min + half, max - half);
    };
    float halfHeight = targetCamera->orthographicSize, halfWidth = halfHeight * targetCamera->Aspect();
    return {held(position.x, bounds->min.x, bounds->max.x, halfWidth),
            held(position.y, bounds->min.y, bounds->max.y, halfHeight), position.z};
}

Optional<Bounds> ManualControllableCamera::TryGetBounds() const {
    Optional<Bounds> bounds;
    auto include = [&](Vector3 point) {
        // Starting with the first point keeps the world's origin out of the area unless something
        // is there.
        if (!bounds) bounds = Bounds{point, point};
        bounds->Include(point);
    };
    if (boundaryRendererRoot) {
        boundaryRendererRoot->Owner().Visit(true, [&](const SceneObject& object) {
            for (const Ref<SpriteRenderer>& renderer : object.GetAll<SpriteRenderer>()) {
                Bounds own = renderer->WorldBounds();
                include(own.min);
                include(own.max);
            }
            return true;
        });
    }
    // The transforms only count if no sprite was found.
    if (bounds) return bounds;
    for (const Link<Transform>& transform : boundaryTransforms) {
        if (transform) include(transform->Position().Xy());
    }
    return bounds;
}

// A duration of zero or less jumps to the initial values and ends a running reset. Otherwise the
// reset starts from the present state.
void ManualControllableCamera::StartResetCamera(float durationSeconds) {
    isResettingCamera = durationSeconds > 0;
    if (!isResettingCamera) {
        GetTransform().SetLocalPosition(initialLocalPosition);
        return SetOrthographicSize(initialOrthographicSize);
    }
    resetStartPosition = GetTransform().LocalPosition();
    resetStartOrthographicSize = targetCamera->orthographicSize;
    resetDuration = durationSeconds;
    resetElapsed = 0;
}

void ManualControllableCamera::OnUpdate() {
    if (!isResettingCamera) return;
    resetElapsed += static_cast<float>(Clock::DeltaTime());
    float share = std::clamp(resetElapsed / std::max(resetDuration, 0.0001f), 0.0f, 1.0f);
    // The last step sets the exact initial values and clears the flag.
    if (share >= 1) return StartResetCamera(0);
    GetTransform().SetLocalPosition(resetStartPosition + (initialLocalPosition - resetStartPosition) * share);
    SetOrthographicSize(std::lerp(resetStartOrthographicSize, initialOrthographicSize, share));
}

}  // namespace engine_core::utilities
