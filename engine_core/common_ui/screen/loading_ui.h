#pragma once

#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/screen/touch_guard.h"

namespace engine_core::common_ui {

// A sign of loading, or a cover over the whole screen, that comes and goes with a transition.
class LoadingUI : public TouchGuard {
public:
    Link<UITransitionAnimator> transition;

    // Holds it until somebody calls `CloseAsync`. Ends when it is up.
    Task<> OpenAsync();
    // Gives back one hold of `OpenAsync`. Ends when it has gone, or at once if others hold it.
    Task<> CloseAsync();
    void ForceClose();
    // Whether it is completely hidden, and not just opening.
    bool IsClosed() const { return !Owner().IsActiveSelf(); }

protected:
    void OnChanged(bool isHeld) override { change = Change(isHeld); }

private:
    Task<> Change(bool isHeld);

    List<ScopedHold> kept;
    Optional<Task<>> change;
    RenewableSource changes;
};

}  // namespace engine_core::common_ui
