#include "engine_core/utilities/transform_shaker_tween.h"

#include "platform/animation/tween.h"
#include "platform/objects/component_class.h"

namespace engine_core::utilities {

COMPONENT(TransformShakerTween, shakeVibrato, shakeRandomness)

void TransformShakerTween::Shake(float duration, float magnitude) {
    if (shakeTween && shakeTween->IsActive()) return;
    Transform& transform = GetTransform();
    tweens::Shaking shaking{.strength = {magnitude, magnitude, 0},
                            .vibrato = shakeVibrato,
                            .randomness = static_cast<float>(shakeRandomness),
                            .fadesOut = false};
    shakeTween = tweens::ShakePosition(transform, duration, shaking);
    // The tween ends with the object.
    shakeTween->OnComplete([&transform, start = transform.LocalPosition()] { transform.SetLocalPosition(start); });
}

}  // namespace engine_core::utilities
