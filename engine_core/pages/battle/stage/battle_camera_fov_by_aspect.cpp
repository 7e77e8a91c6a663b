/*
 * Widens the camera's vertical field of view on enabling, so that narrow screens keep the
 * reference width.
 */
#include "engine_core/pages/battle/stage/battle_camera_fov_by_aspect.h"

#include <numbers>

#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(BattleCameraFovByAspect, battleCamera, referenceVerticalFOV, referenceAspect, maxVerticalFOV)

void BattleCameraFovByAspect::OnEnabled() {
    if (!battleCamera) return;
    constexpr float Degree = std::numbers::pi_v<float> / 180;
    float halfHeight = std::tan(referenceVerticalFOV * Degree / 2);
    // With the defaults, an aspect of 0.45 gives about 43 degrees. Wider screens than the
    // reference stay at 35.
    float wanted = 2 * std::atan(halfHeight * referenceAspect / std::max(battleCamera->Aspect(), 0.0001f)) / Degree;
    battleCamera->fieldOfView = std::max(std::min(wanted, maxVerticalFOV), referenceVerticalFOV);
}

}  // namespace engine_core::pages
