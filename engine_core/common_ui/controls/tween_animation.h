#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/tween.h"

namespace engine_core::common_ui {

// Moves, turns, scales or blinks its target, as the template says. It starts again whenever its object is switched on,
// and always from the target's original state.
//
//     + TweenAnimation  animationType=Move  endValue=(0, 0.15)  loops=-1  easeType=InOutSine
class TweenAnimation : public Component {
public:
    // `Blink` changes the color of a picture or the opacity of a group.
    CLASS_ENUM(AnimationType, None, Move, Rotate, Scale, Blink)
    CLASS_ENUM(Loop, Restart, Yoyo, Incremental)

    AnimationType animationType = AnimationType::None;
    Loop loopType = Loop::Yoyo;
    Ease easeType = Ease::Linear;
    Optional<Curve> easeCurve;
    float delay = 0;
    float duration = 1;
    int32_t loops = 1;  // -1 never ends
    bool autoPlay = true;
    // An endless animation goes on as if it had never stopped while its object was inactive. All of them with the same
    // length move in step, whenever they began.
    bool keepPlayingOnDisable = false;

    // For moves and turns the values are added to the target's original state. Scales and colors are absolute. Without
    // a start value the animation begins at the original state.
    Optional<Vector3> startValue;
    Vector3 endValue;
    Optional<Color> startColor;
    Color endColor;
    // What the animation changes; by default its own object.
    Maybe<Component> target;

    // Starts the animation. `normalized` is the share of a loop at which it begins.
    void PlayAnimation(float normalized = 0);
    void PlaySyncedWithGlobalTime();
    // Stops the animation. The target stays as it is at that moment.
    void StopAnimation();
    // The share of the present loop that has passed. If the movement goes back and forth, the way back is from 1 to 2.
    float GetNormalizedTime() const;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override { StopAnimation(); }

private:
    struct Look {
        Vector3 place;
        Vector3 angles;
        Vector3 scale;
        Color color;
    };
    Component* Blinking() const;
    // Moves can have another target. All other animations change their own object.
    Transform& Moving() const;
    Look Now() const;
    void Restore() const;
    Ref<Tween> Make() const;

    Look origin;
    Ref<Tween> tween;
};

}  // namespace engine_core::common_ui
