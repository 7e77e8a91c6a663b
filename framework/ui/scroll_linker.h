#pragma once

#include "framework/framework.h"
#include "platform/objects/component.h"
#include "platform/ui/pointer_event.h"

namespace platform {
class ScrollView;
}

namespace framework {

class ScrollLinker;

// Belongs on or below a scroll view that moves together with others.
class ScrollLinkTarget : public Component, public PointerDownHandler, public BeginDragHandler, public EndDragHandler {
public:
    void Initialize(ScrollLinker& owner) { linker = &owner; }
    const Link<ScrollView>& Scroll() const;

    void OnPointerDown(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent&) override {}

private:
    mutable Link<ScrollView> scrollRect;
    Link<ScrollLinker> linker;
};

// Keeps scroll views at the same position. The one that was touched last leads, even while it is still gliding.
class ScrollLinker : public Component {
public:
    List<Link<ScrollLinkTarget>> linkTargets;

    void OnBeginDrag(ScrollLinkTarget& target) { currentDragTarget = &target; }

protected:
    void OnCreated() override;
    void OnLateUpdate() override;

private:
    Link<ScrollLinkTarget> currentDragTarget;
};

}  // namespace framework
