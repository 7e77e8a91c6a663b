#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace platform {
class Camera;
}

namespace engine_core::utilities {

class CameraOutputSender;

// Follows an object of the world on the user interface, where a camera shows it.
class UIObjectTracker : public Component {
public:
    // Sets the object and the camera. The camera needs an output sender.
    void Track(const Ref<Camera>& newTrackObjectCamera, const Ref<Transform>& newTrackObjectTransform);

protected:
    void OnLateUpdate() override;

private:
    Link<Camera> trackObjectCamera;
    Link<Transform> trackObjectTransform;
    Link<CameraOutputSender> cameraOutputSender;
};

}  // namespace engine_core::utilities
