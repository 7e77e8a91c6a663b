/*
 * Runs an accepted click: `taker` alone if it is set, otherwise the stored listeners and then the
 * stream.
 */
#include "platform/ui/button.h"

#include "platform/objects/component_class.h"

namespace platform {

COMPONENT(Button, onClick)

void Button::Click() {
    Ref<Button> keep(this);
    if (taker) return std::function(taker)();
    onClick.Invoke();
    clicked.Send();
}

void Button::OnPointerClick(PointerEvent& event) {
    if (Accepts(event)) Click();
}

}  // namespace platform
