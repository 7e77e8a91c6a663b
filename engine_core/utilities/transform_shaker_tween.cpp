/*
 * Shakes the object's position with a tween and sets it back to its starting place on completion.
 * StartShake uses the component's own values and respects the saved display setting, which Shake
 * itself doesn't check.
 */
#include "engine_core/utilities/transform_shaker_tween.h"

#include "engine_core/save_data/local_save_manager.h"
#include "platform/animation/tween.h"
#include "platform/objects/component_class.h"

namespace engine_core::utilities {

COMPONENT(TransformShakerTween, shakeDuration, shakeMagnitude, shakeVibrato, shakeRandomness)

void TransformShakerTween::StartShake() {
    if (save_data::LocalSaveManager::SaveData().LocalConfigData.commonData.fieldDisplayType == 1) return;
    Shake(shakeDuration, shakeMagnitude);
}

void TransformShakerTween::Shake(float duration, float magnitude) {
    // A shake during another is ignored; otherwise it would take a displaced position as its
    // start.
    if (shakeTween && shakeTween->IsActive()) return;
    Transform& transform = GetTransform();
    // The zero keeps the depth unchanged.
    tweens::Shaking shaking{.strength = {magnitude, magnitude, 0},
                            .vibrato = shakeVibrato,
                            .randomness = static_cast<float>(shakeRandomness),
                            .fadesOut = false};
    shakeTween = tweens::ShakePosition(transform, duration, shaking);
    // If the object is destroyed, the tween ends, too.
    shakeTween->OnComplete([&transform, start = transform.LocalPosition()] { transform.SetLocalPosition(start); });
}

}  // namespace engine_core::utilities
