#pragma once

#include "engine_core/engine_core.h"
#include "framework/ui/list_entry.h"
#include "platform/streams/stream.h"

namespace engine_core::common_ui {

// The interface that selectable lists need from a view of one of their entries. `ScrollItemBase` implements it.
class ISelectableListItemUI {
public:
    virtual ~ISelectableListItemUI() = default;

    virtual const Ref<Object>& CurrentItem() const = 0;
    virtual void SetItem(const Ref<Object>& data) = 0;
    virtual Stream<Ref<Object>> OnClickItem() const = 0;
    virtual Stream<Ref<Object>> OnLongTapItem() const = 0;
    virtual void SetShowHide(bool isShow) = 0;
    // Shows that this entry is selected.
    virtual void Focus() = 0;
    virtual void DeFocus() = 0;
};

// Converts the objects of untyped lists into the type of the entries.
template <class TData>
Stream<EntryData<TData>> ItemsAs(const Stream<Ref<Object>>& items) {
    return items.Select([](const Ref<Object>& item) { return DataOf<TData>(item); });
}

}  // namespace engine_core::common_ui
