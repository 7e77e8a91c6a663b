#pragma once

#include "framework/framework.h"
#include "platform/objects/scene_object.h"
#include "platform/objects/transform.h"
#include "platform/streams/stream.h"

namespace framework {

class ScrollGrid;

// The root of a grid's template. It shows one entry of the list at a time.
class ScrollGridItem : public Component {
public:
    const Link<ScrollGrid>& ParentScrollGrid() const { return scrollGrid; }
    // The index of the entry that it shows; -1 before the first.
    int32_t ItemId() const { return itemId; }
    RectTransform& UITransform() const { return static_cast<RectTransform&>(GetTransform()); }
    Vector2 Size() const { return UITransform().Size(); }

    void SetScrollGrid(ScrollGrid& grid);
    void SetView(const Ref<Object>& value, int32_t id);
    // The grid calls these when it selects and deselects the view.
    void Selected();
    void Deselect();

    // Asks the grid to select this entry.
    void SelectItem();
    // Raises the grid's item event.
    void TriggerEvent(const Ref<Object>& value);

    // The requests of the controls within this item.
    Stream<> OnScrollCancelRequestedAsObservable() const;

    bool isUsingScrollCancelHandlers = true;

protected:
    virtual void OnSetView(const Ref<Object>& value) = 0;
    virtual void OnDeselectItem() {}
    virtual void OnSelectedItem() {}

private:
    Link<ScrollGrid> scrollGrid;
    int32_t itemId = -1;
};

}  // namespace framework
