#pragma once

#include "framework/framework.h"
#include "platform/objects/component.h"
#include "platform/ui/pointer_event.h"

namespace platform {
class ScrollView;
}

namespace framework {

// Beside a scroll view that stands in another one: hands a drag on to those around it if it goes the way that its own
// view can't.
class NestedScrollEventThrower : public Component,
                                 public PotentialDragHandler,
                                 public BeginDragHandler,
                                 public DragHandler,
                                 public EndDragHandler {
public:
    void OnInitializePotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

protected:
    void OnFirstFrame() override;

private:
    Link<ScrollView> scrollRect;
    bool routeToParent = false;
};

}  // namespace framework
