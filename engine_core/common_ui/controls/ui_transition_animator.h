#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/animator.h"

namespace engine_core::common_ui {

enum class UITransitionStateType { None = 0, Opening = 1, Opened = 2, Closing = 3, Closed = 4 };

struct UITransitionOptions {
    // Whether to jump to the end, because the player doesn't want to wait.
    bool wantSkipVfxPhase = false;
    bool resetAllTriggers = true;
    // The speed of this transition, and of whatever the animator plays after it.
    Optional<float> speed = {};
    // Called as soon as the piece becomes visible.
    std::function<void()> onActive = {};
};

// Opens and closes a part of the screen with the animator on the same object. The animator needs the triggers and
// states "Open" and "Close", and the states "Idle" and "Inactive".
class UITransitionAnimator : public Component {
public:
    using Options = UITransitionOptions;

    // These return when the transition has ended, also if it was already running. If something interrupts it, they are
    // canceled.
    Task<> OpenAsync(CancellationToken token, Options options = {}) {
        return Run(Direction::Open, false, options, token);
    }
    Task<> CloseAsync(CancellationToken token, Options options = {}) {
        return Run(Direction::Close, false, options, token);
    }
    // Plays the transition from its start, even if the piece is open.
    Task<> ForceOpenAsync(CancellationToken token, Options options = {}) {
        return Run(Direction::Open, true, options, token);
    }
    // Does the same without waiting for the end.
    void Open(Options options = {}) { Detach(OpenAsync(DestroyToken(), std::move(options))); }
    void ForceOpen(Options options = {}) { Detach(ForceOpenAsync(DestroyToken(), std::move(options))); }
    void Close(Options options = {}) { Detach(CloseAsync(DestroyToken(), std::move(options))); }

    UITransitionStateType CurrentStateType() const { return currentStateType; }
    // Whether the animator shows the part as open.
    bool IsOpenState() const { return IsIn("Open"); }
    bool IsIdleState() const { return IsIn("Idle"); }
    bool IsCloseState() const { return IsIn("Close"); }
    bool IsInactive() const { return IsIn("Inactive"); }
    bool IsOpenOrIdleState() const { return IsOpenState() || IsIdleState(); }

    // The animator's speed; 1 without an animator.
    float GetSpeed() const;
    void SetSpeed(float speed);

protected:
    Ref<Animator> TheAnimator() const { return Get<Animator>(); }
    void OnDisabled() override { Interrupt(); }
    void OnDestroyed() override { Interrupt(); }

private:
    enum class Direction { Open, Close };

    Task<> Run(Direction direction, bool again, Options options, CancellationToken token);
    bool IsIn(const char* state) const;
    void Interrupt();

    UITransitionStateType currentStateType = UITransitionStateType::None;
    uint64_t latestRun = 0;  // only the latest run changes the state
    RenewableSource opens;
    RenewableSource closes;
};

}  // namespace engine_core::common_ui
