#pragma once

#include "platform/objects/bound_event.h"
#include "platform/ui/component_event.h"
#include "platform/ui/selectable.h"

namespace platform {

class Button : public Selectable, public PointerClickHandler {
public:
    // Listeners of scene data.
    BoundEvent<> onClick;
    Stream<> OnClick() const { return clicked.Of(*this); }

    // Gets the clicks in place of all listeners, while there is one.
    std::function<void()> taker;

    // Raises the event, whoever asks for it.
    void Click();

    // Clicks while it is active and interactable, for a touch or the left mouse button.
    void OnPointerClick(PointerEvent& event) override;

private:
    ComponentEvent<> clicked;
};

}  // namespace platform
