#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace platform {
class Tween;
}

namespace engine_core::utilities {

// Shakes its object once. After that the object is at its old place again.
class TransformShakerTween : public Component {
public:
    // Shakes with the configured values. Does nothing if the player has chosen the simple view of the field.
    void StartShake();
    // Does nothing if the object is already shaking.
    void Shake(float duration, float magnitude);

    float shakeDuration = 0.5f;  // seconds
    float shakeMagnitude = 0.1f;
    int32_t shakeVibrato = 50;
    int32_t shakeRandomness = 180;  // degrees

private:
    Ref<Tween> shakeTween;
};

}  // namespace engine_core::utilities
