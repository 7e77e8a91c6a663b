#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/scene_object.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::common_ui {

// Lies over the screen and takes all touches, as long as somebody holds it.
class TouchGuard : public Component {
public:
    ScopedHold Open() { return holds.Take(); }
    // Ends the effect of all holds.
    void ForceClose() { holds.Clear(); }
    bool IsActive() const { return holds.AreAny(); }
    int32_t ReferenceCount() const { return holds.Count(); }

protected:
    virtual void OnChanged(bool isHeld) { Owner().SetActive(isHeld); }

private:
    // As soon as the guard begins to fade out, touches reach the screen again.
    Holds holds{[this](bool isHeld) {
        if (!IsDestroyed()) OnChanged(isHeld);
    }};
};

}  // namespace engine_core::common_ui
