#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/camera.h"

namespace engine_core::pages {

// On narrow screens the camera looks wider, so that as much of a battle is seen from side to side.
class BattleCameraFovByAspect : public Component {
public:
    Maybe<Camera> battleCamera;
    // Fields of view in degrees. The reference is for the usual shape of the screen, and at the same time the smallest.
    float referenceVerticalFOV = 35;
    float referenceAspect = 0.5625f;
    float maxVerticalFOV = 70;

protected:
    void OnEnabled() override;
};

}  // namespace engine_core::pages
