#include "framework/ui/orn_button.h"

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace framework {

COMPONENT(OrnButton, longTapTriggerMode, onLongTap, longTapTriggerTime, longTapTriggerRepeatInterval,
          clickTriggerInterval, onClickEx, onLongTapEx, isTriggerOnce)

void OrnButton::OnEnabled() {
    Button::OnEnabled();
    triggerOnce = false;
}

void OrnButton::OnDisabled() {
    Button::OnDisabled();
    // A disabled button isn't told when the finger is lifted.
    isPointerDown = false;
}

void OrnButton::OnPointerDown(PointerEvent& event) {
    Button::OnPointerDown(event);
    if (!IsInteractable()) return;
    // The time begins after this frame, because most of the frame may lie before the touch.
    longTapTimer = -static_cast<float>(Clock::UnscaledDeltaTime());
    isPointerDown = true;
    isLongTapTrigger = false;
}

void OrnButton::OnPointerUp(PointerEvent& event) {
    Button::OnPointerUp(event);
    isPointerDown = false;
}

void OrnButton::OnPointerClick(PointerEvent& event) {
    if (isTriggerOnce && triggerOnce) return;
    triggerOnce = true;
    Button::OnPointerClick(event);
    if (Accepts(event)) onClickEx.Invoke();
    if (!IsInteractableSelf() || clickIntervalTimer > 0) return;
    // If the last lock has ended within this frame, the new lock is shorter by the time since then.
    clickIntervalTimer += clickTriggerInterval;
    if (clickIntervalTimer > 0) SetInteractable(false);
}

void OrnButton::SetClickIntervalTimer(float time) {
    clickIntervalTimer = time;
    SetInteractable(time <= 0);
}

void OrnButton::ResetClickEvents() {
    onClick = {};
    onClickEx = {};
}

void OrnButton::ResetLongTapEvents() {
    onLongTap = {};
    onLongTapEx = {};
}

void OrnButton::OnLateUpdate() {
    auto seconds = static_cast<float>(Clock::UnscaledDeltaTime());
    CountLock(seconds);
    if (isPointerDown) CountHold(seconds);
}

void OrnButton::CountLock(float seconds) {
    if (clickIntervalTimer <= 0) return;
    clickIntervalTimer -= seconds;
    if (clickIntervalTimer <= 0) SetInteractable(true);
}

void OrnButton::CountHold(float seconds) {
    bool repeats = longTapTriggerMode == LongTapTriggerType::Repeat;
    if (longTapTriggerMode == LongTapTriggerType::None || (isLongTapTrigger && !repeats)) return;
    longTapTimer += seconds;
    if (longTapTimer < (isLongTapTrigger ? longTapTriggerRepeatInterval : longTapTriggerTime)) return;
    // There is at most one long tap in each frame. The remaining time counts for the next one.
    longTapTimer = isLongTapTrigger ? longTapTimer - longTapTriggerRepeatInterval : 0;
    TriggerLongTap();
}

void OrnButton::TriggerLongTap() {
    isLongTapTrigger = true;
    onLongTap.Invoke();
    longTapped.Send();
    onLongTapEx.Invoke();
    OnTriggerLongTap();
}

}  // namespace framework
