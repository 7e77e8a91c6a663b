#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace platform {
class Camera;
}

namespace engine_core::utilities {

// Turns its object so that it always faces the camera.
class Billboard : public Component {
public:
    void SetTargetCamera(const Ref<Camera>& targetCamera);

protected:
    void OnLateUpdate() override;

private:
    Link<Transform> targetCameraTransform;
};

}  // namespace engine_core::utilities
