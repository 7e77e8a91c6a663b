#pragma once

#include "framework/framework.h"
#include "platform/objects/component.h"
#include "platform/ui/pointer_event.h"

namespace platform {
class ScrollView;
}

namespace framework {

// For scroll views within other ones: passes a drag on to the outer views if its direction is one in which the inner
// view can't scroll.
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
