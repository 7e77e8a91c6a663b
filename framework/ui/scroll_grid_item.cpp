#include "framework/ui/scroll_grid_item.h"

#include "framework/ui/scroll_cancel_handler.h"
#include "framework/ui/scroll_grid.h"
#include "platform/objects/component_class.h"

namespace framework {

COMPONENT(ScrollGridItem, isUsingScrollCancelHandlers)

void ScrollGridItem::SetScrollGrid(ScrollGrid& grid) {
    scrollGrid = &grid;
}

void ScrollGridItem::SetView(const Ref<Object>& value, int32_t id) {
    itemId = id;
    OnSetView(value);
}

void ScrollGridItem::Selected() {
    OnSelectedItem();
    if (scrollGrid) scrollGrid->TriggerSelectedItemEvent(this);
}

void ScrollGridItem::Deselect() {
    OnDeselectItem();
    if (scrollGrid) scrollGrid->TriggerDeselectedItemEvent(this);
}

void ScrollGridItem::SelectItem() {
    if (scrollGrid) scrollGrid->SelectItem(this);
}

void ScrollGridItem::TriggerEvent(const Ref<Object>& value) {
    if (scrollGrid) scrollGrid->TriggerItemEvent(this, value);
}

Stream<> ScrollGridItem::OnScrollCancelRequestedAsObservable() const {
    return isUsingScrollCancelHandlers ? ScrollCancelRequestsOf(Owner()) : Stream<>();
}

}  // namespace framework
