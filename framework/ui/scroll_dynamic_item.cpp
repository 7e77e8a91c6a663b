/*
 * Connects the view of an entry with its list: it shows a value, then reports its index so that
 * the list measures it. Later changes of size are collected in a flag.
 */
#include "framework/ui/scroll_dynamic_item.h"

#include "framework/ui/scroll_cancel_handler.h"
#include "framework/ui/scroll_dynamic.h"
#include "platform/objects/component_class.h"

namespace framework {

COMPONENT(ScrollDynamicItem, isUsingScrollCancelHandlers)
COMPONENT(ScrollDynamicItemSelector)
COMPONENT(ScrollDynamicDefaultItemSelector, item)

void ScrollDynamicItem::Initialize(ScrollDynamic& owner, int32_t type) {
    scroll = &owner;
    typeId = type;
}

void ScrollDynamicItem::InitializeView(const Ref<Object>& value) {
    OnSetView(value);
    if (scroll && viewIndex >= 0) scroll->OnChangeSize(viewIndex, false);
}

void ScrollDynamicItem::ForceRecalculate() {
    // The flag is cleared before measuring, so that a request made meanwhile is kept for the next
    // time.
    if (!std::exchange(isRecalculateSize, false)) return;
    if (scroll && viewIndex >= 0) scroll->OnChangeSize(viewIndex, true);
}

Stream<> ScrollDynamicItem::OnScrollCancelRequestedAsObservable() const {
    return isUsingScrollCancelHandlers ? ScrollCancelRequestsOf(Owner()) : Stream<>();
}

}  // namespace framework
