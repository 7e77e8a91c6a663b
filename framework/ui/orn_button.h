#pragma once

#include "framework/core/orn_event.h"
#include "framework/framework.h"
#include "platform/ui/button.h"

namespace framework {

// The base of all buttons in the game. Besides clicks it reports long taps, and it can lock itself after a click, or
// accept only one.
class OrnButton : public Button {
public:
    CLASS_ENUM(LongTapTriggerType, None, Once, Repeat)
    using ButtonLongTapEvent = BoundEvent<>;

    LongTapTriggerType longTapTriggerMode = LongTapTriggerType::Once;
    ButtonLongTapEvent onLongTap;
    // Seconds until the first long tap, and between those that follow.
    float longTapTriggerTime = 0.2f;
    float longTapTriggerRepeatInterval = 0.1f;
    // Seconds for which a click switches the button off.
    float clickTriggerInterval = 0;
    OrnEvent<> onClickEx;
    OrnEvent<> onLongTapEx;
    // Whether only one click is accepted each time the button is enabled.
    bool isTriggerOnce = false;

    Stream<> OnLongTap() const { return longTapped.Of(*this); }
    bool IsPointerDown() const { return isPointerDown; }

    // Locks the button for so many seconds; 0 ends a lock at once.
    void SetClickIntervalTimer(float time);

    // These functions remove all listeners, but not the subscribers of streams.
    void ResetClickEvents();
    void ResetLongTapEvents();
    // The number of listeners in the scene's data, together with all listeners of the extra event.
    int32_t GetClickEventCount() const { return onClick.StoredCount() + onClickEx.Count(); }
    int32_t GetLongTapEventCount() const { return onLongTap.StoredCount() + onLongTapEx.Count(); }

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;
    // Called after the listeners of each long tap.
    virtual void OnTriggerLongTap() {}

private:
    void CountLock(float seconds);
    void CountHold(float seconds);
    void TriggerLongTap();

    ComponentEvent<> longTapped;
    bool isLongTapTrigger = false;
    float longTapTimer = 0;
    bool isPointerDown = false;
    float clickIntervalTimer = 0;
    bool triggerOnce = false;
};

}  // namespace framework
