#pragma once

#include "platform/objects/component.h"
#include "platform/ui/pointer_event.h"

namespace engine_core::common_ui {

// A place from which the player can drag a character to another place. The place needs a button and a canvas group.
// While he drags, a copy of the place follows the finger. If he lets go anywhere else, nothing changes. A swipe that
// begins on an empty place belongs to the carousel in which it lies.
class SlotDragBase : public Component,
                     public PotentialDragHandler,
                     public BeginDragHandler,
                     public DragHandler,
                     public EndDragHandler,
                     public DropHandler {
public:
    void OnInitializePotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnDrop(PointerEvent& event) override;

    // Whether the player is dragging a character from this place.
    bool IsCarrying() const { return bool(carried); }

protected:
    void OnDisabled() override { PutDown(); }

    virtual bool CanTake() const = 0;
    // Called when the player has picked up the character with his finger, or has let him go.
    virtual void ShowCarried(bool isCarried) = 0;
    // Called when the player has dropped a character from another place here.
    virtual void Receive(SlotDragBase& from) = 0;

private:
    void PutDown();

    Link<SceneObject> carried;
};

}  // namespace engine_core::common_ui
