#pragma once

#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/screen/touch_guard.h"

namespace engine_core::common_ui {

// A loading sign, or a cover over the whole screen. It appears and disappears with a transition, and several callers
// can hold it.
class LoadingUI : public TouchGuard {
public:
    Link<UITransitionAnimator> transition;

    // Shows it until `CloseAsync` is called as often as this function. Returns when it is completely visible.
    Task<> OpenAsync();
    // Ends one call of `OpenAsync`. Returns when it has disappeared, or at once if other callers still need it.
    Task<> CloseAsync();
    void ForceClose();
    // Whether it is completely hidden.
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
