#pragma once

#include "engine_core/common_ui/banner_scroll.h"
#include "engine_core/common_ui/scroll_item_base.h"
#include "engine_core/common_ui/selectable_un_pool_list_ui.h"
#include "framework/core/type_name.h"

namespace engine_core::common_ui {

// Puts the classes of views and entries on a selectable list. A screen's list is one of these:
//
//     class NewsScroll : public SelectablePoolScrollGridBase<NewsScrollItem, NewsData> { ... };
template <class TListItemUI, class TListItemData, class Kind>
class SelectableListUIBase : public Kind {
public:
    using DataRef = Ref<TListItemData>;

    const List<DataRef>& DataList() const { return dataList; }
    // The focus stays on its entry if that is still there, else it goes to the first.
    void SetItemDataList(List<DataRef> newDataList) { SetItemDataList(std::move(newDataList), focused.Value()); }
    void SetItemDataList(List<DataRef> newDataList, const DataRef& firstFocusData) {
        dataList = std::move(newDataList);
        this->SetItems(EntriesOf(dataList), EntryOf(firstFocusData));
    }
    Stream<List<DataRef>> OnUpdateDataList() const { return updated.Of(*this); }

    // None while nothing is focused.
    const Property<DataRef>& FocusedItemData() const { return focused; }
    using Kind::FocusData;
    void FocusData(const DataRef& data) { this->FocusItem(EntryOf(data)); }

    Stream<DataRef> OnClickItem() const { return ItemsAs<TListItemData>(this->clickedItem.Of(*this)); }
    Stream<DataRef> OnLongTapItem() const { return ItemsAs<TListItemData>(this->longTappedItem.Of(*this)); }

    // -1 for what isn't in the list.
    int32_t FindIndex(const DataRef& key) const { return this->FindItem(EntryOf(key)); }
    // The view that shows an entry, or none.
    Ref<TListItemUI> GetItemUI(const DataRef& key) const { return As<TListItemUI>(this->FindView(EntryOf(key))); }

private:
    std::string ItemClassName() const final { return TypeName(typeid(TListItemUI)); }
    void TellItems() final {
        if (this->DataItems().Count() == 0) dataList.Clear();
        updated.Send(dataList);
    }
    void TellFocus() final { focused.Set(As<TListItemData>(this->FocusedItem())); }

    List<DataRef> dataList = List<DataRef>::Empty();
    Property<DataRef> focused;
    ComponentEvent<List<DataRef>> updated;
};

template <class TScrollItem, class TScrollItemData>
using SelectablePoolScrollGridBase = SelectableListUIBase<TScrollItem, TScrollItemData, SelectablePoolScrollGrid>;
template <class TScrollItem, class TScrollItemData>
using BannerScrollBase = SelectableListUIBase<TScrollItem, TScrollItemData, BannerScroll>;
template <class TListItemUI, class TListItemData>
using SelectableUnPoolListUIBase = SelectableListUIBase<TListItemUI, TListItemData, SelectableUnPoolListUI>;
template <class TScrollItem, class TScrollItemData>
using SelectableUnPoolScrollBase = SelectableListUIBase<TScrollItem, TScrollItemData, SelectableUnPoolScroll>;

}  // namespace engine_core::common_ui
