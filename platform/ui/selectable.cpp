/*
 * Keeps the pressed state of a control from its pointer events and turns it into a tint that fades
 * toward the wanted color.
 */
#include "platform/ui/selectable.h"

#include "platform/loop/frame_loop.h"
#include "platform/math/records.h"
#include "platform/objects/component_class.h"

namespace platform {

COMPONENT(Selectable, interactable, pressedTint, disabledTint)

bool Selectable::Accepts(const PointerEvent& event) const {
    return event.pointerId >= -1 && IsActiveAndEnabled() && IsInteractable();
}

void Selectable::OnPointerDown(PointerEvent& event) {
    isDown = Accepts(event);
}

void Selectable::OnPointerUp(PointerEvent&) {
    isDown = false;
}

void Selectable::OnPointerEnter(PointerEvent&) {
    isInside = true;
}

void Selectable::OnPointerExit(PointerEvent&) {
    isInside = false;
}

Color Selectable::Tint(bool isInteractable) const {
    // Being disabled wins over being pressed.
    Color wanted = !interactable || !isInteractable ? disabledTint : IsPressed() ? pressedTint : colors::White;
    if (!shownTint) shownTint = wanted;
    // Only the first call in a frame advances the fade, however often the tint is asked for. At 60
    // frames per second a step covers about 42% of the rest, and a small rest is skipped, as the
    // fade would otherwise only creep closer.
    if (*shownTint != wanted && shownInFrame != Clock::FrameCount()) {
        constexpr float Speed = 25;
        float share = std::min(static_cast<float>(Clock::UnscaledDeltaTime()) * Speed, 1.0f);
        Color next = Mix(*shownTint, wanted, share), rest = wanted - next;
        bool isThere = std::abs(rest.r) + std::abs(rest.g) + std::abs(rest.b) + std::abs(rest.a) < 0.01f;
        shownTint = isThere ? wanted : next;
    }
    shownInFrame = Clock::FrameCount();
    return *shownTint;
}

}  // namespace platform
