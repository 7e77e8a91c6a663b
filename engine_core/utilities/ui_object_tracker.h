#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace platform {
class Camera;
}

namespace engine_core::utilities {

class CameraOutputSender;

// Keeps its place in the user interface over an object of the world that a camera shows there.
class UIObjectTracker : public Component {
public:
    // The camera has an output sender.
    void Track(const Ref<Camera>& newTrackObjectCamera, const Ref<Transform>& newTrackObjectTransform);

protected:
    void OnLateUpdate() override;

private:
    Link<Camera> trackObjectCamera;
    Link<Transform> trackObjectTransform;
    Link<CameraOutputSender> cameraOutputSender;
};

}  // namespace engine_core::utilities
