#pragma once

#include "platform/objects/bound_event.h"
#include "platform/ui/component_event.h"
#include "platform/ui/selectable.h"

namespace platform {

class Button : public Selectable, public PointerClickHandler {
public:
    // The event for listeners that are stored in scene data.
    BoundEvent<> onClick;
    Stream<> OnClick() const { return clicked.Of(*this); }

    // If this is set, it gets all clicks instead of the listeners.
    std::function<void()> taker;

    // Clicks the button from code.
    void Click();

    // Clicks the button if it is active and can be touched, for a touch or the left mouse button.
    void OnPointerClick(PointerEvent& event) override;

private:
    ComponentEvent<> clicked;
};

}  // namespace platform
