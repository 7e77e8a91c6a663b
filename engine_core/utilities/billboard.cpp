/*
 * Copies the camera's rotation in each late update instead of aiming at its position, so the
 * object stays parallel to the picture. Without a camera it keeps its own rotation.
 */
#include "engine_core/utilities/billboard.h"

#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"
#include "platform/render/camera.h"

namespace engine_core::utilities {

COMPONENT(Billboard)

void Billboard::SetTargetCamera(const Ref<Camera>& targetCamera) {
    if (!targetCamera) throw ArgumentNullError("targetCamera");
    targetCameraTransform = &targetCamera->GetTransform();
}

void Billboard::OnLateUpdate() {
    if (targetCameraTransform) GetTransform().SetRotation(targetCameraTransform->Rotation());
}

}  // namespace engine_core::utilities
