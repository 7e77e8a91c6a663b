#pragma once

#include "platform/animation/curve.h"
#include "platform/animation/ease.h"
#include "platform/math/color.h"
#include "platform/objects/transform.h"

namespace platform {

enum class LoopType { Restart, Yoyo, Incremental };

// A change over time that runs by itself from the next tween step on. Settings are made right after it was created:
//
//     tweens::Move(panel, {0, 300}, 0.25f)->SetEase(Ease::OutBack).SetDelay(0.1f);
//     co_await tweens::Fade(*group, 0, 0.2f)->Wait(token);
//
// It ends with the object it was made for.
class Tween : public Object {
public:
    Tween& SetEase(Ease value);  // OutQuad unless set
    Tween& SetEase(Curve value);
    Tween& SetDelay(float seconds);  // in unscaled time
    Tween& SetLoops(int32_t count, LoopType type = LoopType::Restart);  // -1 never ends
    Tween& SetRelative(bool value = true);  // the end is an offset from the start
    Tween& SetKey(std::string value);
    Tween& SetUnscaled(bool value = true);
    Tween& SetOwner(Object* value);
    Tween& OnComplete(std::function<void()> call);

    // Jumps to the end, calls back and ends. A tween that never ends by itself stays as it is.
    void Complete();
    // Ends without changing the value and without calling back.
    void Kill();
    bool IsActive() const { return isActive; }

    // The time that has passed in all loops, without the delay.
    float Position() const { return static_cast<float>(elapsed); }
    void GoTo(float seconds);
    float Duration() const { return static_cast<float>(duration); }

    // Waits until the tween, or the sequence that it belongs to, completes or is killed. Canceling the token kills it,
    // and leaves the value where it is.
    Task<> Wait(CancellationToken token = {});

    // Speeds up or slows down all tweens.
    static void SetTimeScale(float scale);
    static void KillAll(std::string_view key, bool complete = false);

protected:
    explicit Tween(float duration);

    // Called in the first step after the delay, to read the value at which the change begins.
    virtual void Begin() {}
    // `share` is eased; `loop` counts from 0.
    virtual void Apply(double share, int32_t loop) = 0;
    // Called with the time and not with a fraction of it, which is what sequences need.
    virtual void ApplyTime(double local, int32_t loop);

    bool isRelative = false;
    double duration = 0;

private:
    friend class Sequence;
    friend class TweenRunner;

    bool Advance(double scaled, double unscaled);
    void MoveTo(double time);
    double TotalTime() const;
    virtual void End();

    Ease ease = Ease::OutQuad;
    Optional<Curve> curve;
    double delay = 0;
    double elapsed = 0;
    int32_t loops = 1;
    LoopType loopType = LoopType::Restart;
    bool isUnscaled = false;
    bool hasBegun = false;
    bool isActive = true;
    std::string key;
    Link<Object> owner;
    bool hasOwner = false;
    std::function<void()> completed;
    CompletionSource<> ended;
};

// Plays tweens one after the other, at the same time, or at given times. An empty sequence ends at once.
class Sequence final : public Tween {
public:
    Sequence() : Tween(0) { SetEase(Ease::Linear); }
    Sequence& Append(const Ref<Tween>& tween) { return Insert(static_cast<float>(duration), tween); }
    Sequence& Join(const Ref<Tween>& tween) { return Insert(static_cast<float>(lastStart), tween); }
    Sequence& Insert(float at, const Ref<Tween>& tween);
    Sequence& AppendInterval(float seconds);
    Sequence& AppendCallback(std::function<void()> call) {
        return InsertCallback(static_cast<float>(duration), std::move(call));
    }
    Sequence& InsertCallback(float at, std::function<void()> call);

private:
    struct Part {
        double at;
        Ref<Tween> tween;
        std::function<void()> call;
    };
    void Apply(double, int32_t) override {}
    void ApplyTime(double local, int32_t loop) override;
    // Also wakes tasks that wait for one of its parts.
    void End() override;

    std::vector<Part> parts;
    double lastStart = 0;
    double lastLocal = -1;
    int32_t lastLoop = 0;
};

template <class T>
class ValueTween final : public Tween {
public:
    ValueTween(std::function<T()> get, std::function<void(T)> set, T to, float duration)
        : Tween(duration), get(std::move(get)), set(std::move(set)), to(to) {}
    ValueTween& From(T value) {
        from = value;
        return *this;
    }

private:
    void Begin() override {
        start = from ? *from : get();
        change = isRelative ? to : to - start;
    }
    void Apply(double share, int32_t loop) override { set(start + change * static_cast<float>(share + loop)); }

    std::function<T()> get;
    std::function<void(T)> set;
    Optional<T> from;
    T to;
    T start{};
    T change{};
};

namespace tweens {

// Starts a tween, which runs from the next tween step on.
Ref<Tween> Start(Ref<Tween> tween);

template <class T>
Ref<ValueTween<T>> To(Object* owner, std::function<T()> get, std::function<void(T)> set, T to, float duration) {
    auto tween = New<ValueTween<T>>(std::move(get), std::move(set), to, duration);
    if (owner) tween->SetOwner(owner);
    Start(tween);
    return tween;
}
Ref<Sequence> NewSequence(Object* owner = nullptr);

Ref<ValueTween<Vector3>> MoveWorld(Transform& transform, Vector3 to, float duration);
Ref<ValueTween<Vector3>> MoveLocal(Transform& transform, Vector3 to, float duration);
Ref<ValueTween<Vector2>> Move(RectTransform& rectangle, Vector2 to, float duration);  // the anchored position
Ref<ValueTween<Vector3>> Scale(Transform& transform, Vector3 to, float duration);
// Turns to these angles, in degrees. They may be larger than a full turn.
Ref<ValueTween<Vector3>> Rotate(Transform& transform, Vector3 to, float duration);

// Changes the opacity of a canvas group, a graphic or a renderer in the world. Other components raise an argument
// error.
Ref<ValueTween<float>> Fade(Component& component, float alpha, float duration);
// Changes the color of a graphic or a renderer.
Ref<ValueTween<Color>> Tint(Component& component, Color to, float duration);

struct Shaking {
    Vector3 strength = {1, 1, 0};
    int32_t vibrato = 10;  // shakes per second
    float randomness = 90;  // degrees by which directions may differ
    bool fadesOut = true;
};
Ref<Tween> ShakePosition(Transform& transform, float duration, Shaking shaking = {});

}  // namespace tweens
}  // namespace platform
