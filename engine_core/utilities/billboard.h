#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace platform {
class Camera;
}

namespace engine_core::utilities {

// Keeps its object turned the way a camera looks.
class Billboard : public Component {
public:
    void SetTargetCamera(const Ref<Camera>& targetCamera);

protected:
    void OnLateUpdate() override;

private:
    Link<Transform> targetCameraTransform;
};

}  // namespace engine_core::utilities
