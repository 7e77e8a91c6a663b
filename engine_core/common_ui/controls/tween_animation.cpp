#include "engine_core/common_ui/controls/tween_animation.h"

#include "platform/loop/frame_loop.h"
#include "platform/math/records.h"
#include "platform/render/renderer.h"
#include "platform/ui/canvas.h"

namespace engine_core::common_ui {

COMPONENT(TweenAnimation, animationType, loopType, easeType, easeCurve, delay, duration, loops, autoPlay,
          keepPlayingOnDisable, startValue, endValue, startColor, endColor, target)

namespace {

template <class T>
Ref<Tween> From(const Ref<ValueTween<T>>& tween, const Optional<T>& start) {
    if (start) tween->From(*start);
    return tween;
}

}  // namespace

Component* TweenAnimation::Blinking() const {
    if (target) return target.get();
    if (Ref<CanvasGroup> group = Get<CanvasGroup>()) return group.get();
    if (Ref<Graphic> graphic = Get<Graphic>()) return graphic.get();
    return Get<Renderer>().get();
}

Transform& TweenAnimation::Moving() const {
    return target && animationType == AnimationType::Move ? target->GetTransform() : GetTransform();
}

TweenAnimation::Look TweenAnimation::Now() const {
    const Transform& transform = Moving();
    Look look = {transform.LocalPosition(), transform.LocalEulerAngles(), transform.LocalScale(), colors::White};
    Component* blinking = animationType == AnimationType::Blink ? Blinking() : nullptr;
    if (auto* group = dynamic_cast<CanvasGroup*>(blinking)) look.color.a = group->alpha;
    if (auto* graphic = dynamic_cast<Graphic*>(blinking)) look.color = graphic->GetColor();
    if (auto* renderer = dynamic_cast<Renderer*>(blinking)) look.color = renderer->color;
    return look;
}

void TweenAnimation::Restore() const {
    Transform& transform = Moving();
    switch (animationType) {
        case AnimationType::Move: return transform.SetLocalPosition(origin.place);
        case AnimationType::Rotate: return transform.SetLocalEulerAngles(origin.angles);
        case AnimationType::Scale: return transform.SetLocalScale(origin.scale);
        default: break;
    }
    Component* blinking = animationType == AnimationType::Blink ? Blinking() : nullptr;
    if (auto* group = dynamic_cast<CanvasGroup*>(blinking)) group->alpha = origin.color.a;
    if (auto* graphic = dynamic_cast<Graphic*>(blinking)) graphic->SetColor(origin.color);
    if (auto* renderer = dynamic_cast<Renderer*>(blinking)) renderer->color = origin.color;
}

Ref<Tween> TweenAnimation::Make() const {
    Transform& transform = Moving();
    auto from = [&](Vector3 base) { return startValue ? Optional<Vector3>(base + *startValue) : Optional<Vector3>(); };
    switch (animationType) {
        case AnimationType::Move:
            return From(tweens::MoveLocal(transform, origin.place + endValue, duration), from(origin.place));
        case AnimationType::Rotate:
            return From(tweens::Rotate(transform, origin.angles + endValue, duration), from(origin.angles));
        case AnimationType::Scale: return From(tweens::Scale(transform, endValue, duration), startValue);
        case AnimationType::Blink: {
            Component* blinking = Blinking();
            if (!blinking) return {};
            if (!dynamic_cast<CanvasGroup*>(blinking))
                return From(tweens::Tint(*blinking, endColor, duration), startColor);
            Optional<float> start = startColor ? Optional<float>(startColor->a) : Optional<float>();
            return From(tweens::Fade(*blinking, endColor.a, duration), start);
        }
        default: return {};
    }
}

void TweenAnimation::PlayAnimation(float normalized) {
    StopAnimation();
    Restore();
    tween = Make();
    if (!tween) return;
    tween->SetEase(easeType).SetLoops(loops, static_cast<LoopType>(loopType)).SetOwner(this);
    if (easeCurve) tween->SetEase(*easeCurve);
    if (delay > 0) tween->SetDelay(delay);
    if (normalized > 0) tween->GoTo(normalized * duration);
}

void TweenAnimation::PlaySyncedWithGlobalTime() {
    double length = duration > 0 ? duration : 1, cycle = loopType == Loop::Yoyo ? 2 * length : length;
    PlayAnimation(static_cast<float>(std::fmod(Clock::Time(), cycle) / length));
}

void TweenAnimation::StopAnimation() {
    if (tween) tween->Kill();
    tween = nullptr;
}

float TweenAnimation::GetNormalizedTime() const {
    if (!tween || duration <= 0) return 0;
    return std::fmod(tween->Position() / duration, loopType == Loop::Yoyo ? 2.0f : 1.0f);
}

void TweenAnimation::OnCreated() {
    origin = Now();
}

void TweenAnimation::OnEnabled() {
    if (!autoPlay) return;
    keepPlayingOnDisable&& loops < 0 ? PlaySyncedWithGlobalTime() : PlayAnimation();
}

}  // namespace engine_core::common_ui
