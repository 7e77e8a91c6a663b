#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/scene_object.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::common_ui {

// Lies over the screen and takes all touches while anybody holds it.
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
    // Touches aren't kept off any more while the guard is fading out.
    Holds holds{[this](bool isHeld) {
        if (!IsDestroyed()) OnChanged(isHeld);
    }};
};

}  // namespace engine_core::common_ui
