/*
 * Moves the target around the position it had when the clip started, using smooth noise whose
 * limit shrinks to zero. Each frame computes the place anew from that stored position, so offsets
 * never add up, and a pause puts the target back.
 */
#include "engine_core/utilities/timelines/shake_playable_track.h"

#include "platform/animation/curve.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"

namespace engine_core::utilities {

COMPONENT(ShakePlayableTrack)
COMPONENT(ShakePlayableClip, strength, vibrato, freezeX, freezeY, freezeZ)

namespace {

class ShakePlayableBehaviour final : public TimelineBehaviour {
public:
    explicit ShakePlayableBehaviour(Ref<ShakePlayableClip> clip) : clip(std::move(clip)) {}

private:
    void OnStart() override {
        if (Ref<SceneObject> target = Target<SceneObject>()) initPosition = target->GetTransform().LocalPosition();
    }

    void OnFrame() override {
        Ref<SceneObject> target = Target<SceneObject>();
        if (!target) return;
        constexpr float noiseLength = 255;
        auto share = Duration() > 0 ? static_cast<float>(std::clamp(Time() / Duration(), 0.0, 1.0)) : 0;
        // Halfway through a clip with vibrato 1, n is 127.5 and the limit 0.5. Vibrato must not be
        // negative, because std::clamp needs its lower bound first.
        float n = share * noiseLength, limit = (1 - share) * clip->vibrato;
        auto offset = [&](bool isFrozen, float x, float y) {
            // Noise is centered around zero and scaled before the cut: 0.8 with strength 2 gives
            // 1.2, which a limit of 0.5 reduces to 0.5.
            return isFrozen ? 0 : std::clamp(2 * (Noise(x, y) - 0.5f) * clip->strength, -limit, limit);
        };
        // Each axis follows a different line through the noise, so that they don't all move alike.
        target->GetTransform().SetLocalPosition(initPosition + Vector3(offset(clip->freezeX, n, 0),
                                                                       offset(clip->freezeY, 0, n),
                                                                       offset(clip->freezeZ, n, n)));
    }

    void OnPause() override {
        if (Ref<SceneObject> target = Target<SceneObject>()) target->GetTransform().SetLocalPosition(initPosition);
    }

    Ref<ShakePlayableClip> clip;
    Vector3 initPosition;
};

}  // namespace

Ref<TimelineBehaviour> ShakePlayableClip::CreateBehaviour() {
    return New<ShakePlayableBehaviour>(this);
}

}  // namespace engine_core::utilities
