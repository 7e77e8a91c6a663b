#include "engine_core/utilities/ui_object_tracker.h"

#include "engine_core/utilities/camera_output_sender.h"
#include "platform/objects/component_class.h"

namespace engine_core::utilities {

COMPONENT(UIObjectTracker)

void UIObjectTracker::Track(const Ref<Camera>& newTrackObjectCamera, const Ref<Transform>& newTrackObjectTransform) {
    if (!newTrackObjectCamera) throw ArgumentNullError("newTrackObjectCamera");
    if (!newTrackObjectTransform) throw ArgumentNullError("newTrackObjectTransform");
    trackObjectCamera = newTrackObjectCamera;
    trackObjectTransform = newTrackObjectTransform;
    cameraOutputSender = newTrackObjectCamera->Get<CameraOutputSender>();
}

void UIObjectTracker::OnLateUpdate() {
    if (!trackObjectCamera || !trackObjectTransform || !cameraOutputSender) return;
    Ref<RawImage> image = cameraOutputSender->OutputImage();
    if (!image) return;
    Vector3 share = trackObjectCamera->WorldToViewport(trackObjectTransform->Position());
    Rect area = image->Rectangle().GetRect();
    Vector3 place = {area.x + area.width * share.x, area.y + area.height * share.y, 0};
    GetTransform().SetPosition(image->Rectangle().TransformPoint(place));
}

}  // namespace engine_core::utilities
