#pragma once

#include "engine_core/common_ui/lists/banner_scroll.h"
#include "engine_core/common_ui/lists/scroll_item_base.h"
#include "engine_core/common_ui/lists/selectable_un_pool_list_ui.h"
#include "framework/core/type_name.h"

namespace engine_core::common_ui {

// Lists of which one entry may be focused. A screen names the class that shows an entry and what an entry is, an object
// or a plain record:
//
//     class NewsScroll : public SelectablePoolScrollGridBase<NewsScrollItem, networking::NewsArticle> {};
//
//     newsScroll->SetItemDataList(reply.articleList);
//     OnTap(newsScroll, [this](const NewsArticle& article, CancellationToken token) { return Show(article, token); });
template <class TListItemUI, class TListItemData, class Kind>
class SelectableListUIBase : public Kind {
public:
    using Entry = TListItemData;
    using Data = EntryData<TListItemData>;

    const List<Data>& DataList() const { return dataList; }
    // Fills the list. If the entry with the focus is still in it, it keeps the focus; otherwise the first one gets it.
    void SetItemDataList(List<Data> newDataList) { SetItems(std::move(newDataList), this->FocusedItem()); }
    void SetItemDataList(List<Data> newDataList, const Data& firstFocusData)
        requires IsSharedEntry<TListItemData>
    {
        SetItems(std::move(newDataList), EntryOf(firstFocusData));
    }
    // Fills the list with entries that have changed. A list in a pooled grid stays where the player has scrolled to.
    void UpdateItemDataList(List<Data> newDataList)
        requires std::derived_from<Kind, UntypedPoolScrollGrid>
    {
        SetItems(std::move(newDataList), this->FocusedItem(), Kind::Place::Same);
    }
    Stream<List<Data>> OnUpdateDataList() const { return updated.Of(*this); }

    // The entry that has the focus; null if none has. A plain record is wrapped in an object.
    using Focused = std::conditional_t<IsSharedEntry<TListItemData>, Data, Ref<Object>>;
    const Property<Focused>& FocusedItemData() const { return focused; }
    using Kind::FocusData;
    void FocusData(const Data& data)
        requires IsSharedEntry<TListItemData>
    {
        this->FocusItem(EntryOf(data));
    }

    Stream<Data> OnClickItem() const { return ItemsAs<TListItemData>(this->clickedItem.Of(*this)); }
    Stream<Data> OnLongTapItem() const { return ItemsAs<TListItemData>(this->longTappedItem.Of(*this)); }

    // The index of this entry; -1 if the list doesn't have it.
    int32_t FindIndex(const Data& key) const
        requires IsSharedEntry<TListItemData>
    {
        return this->FindItem(EntryOf(key));
    }
    // The view that shows this entry; null if there is none at the moment.
    Ref<TListItemUI> GetItemUI(const Data& key) const
        requires IsSharedEntry<TListItemData>
    {
        return As<TListItemUI>(this->FindView(EntryOf(key)));
    }
    // Calls the function once for each view, including those that are made later. Use it for events of rows other than
    // clicks.
    void ForEachView(const Lifetime& lifetime, std::function<void(TListItemUI&)> visitor) {
        this->VisitViews(lifetime, [visitor = std::move(visitor)](const Ref<Component>& view) {
            visitor(*Cast<TListItemUI>(view));
        });
    }

protected:
    // For derived lists that show only some of their entries.
    void ShowEntries(List<Ref<Object>> entries, const Ref<Object>& firstFocus, typename Kind::Place place) {
        dataList = List<Data>::Empty();
        dataList.reserve(entries.size());
        for (const Ref<Object>& entry : entries) dataList.Add(DataOf<TListItemData>(entry));
        Kind::SetItems(std::move(entries), firstFocus, place);
    }

private:
    void SetItems(List<Data> newDataList, const Ref<Object>& firstFocus,
                  typename Kind::Place place = Kind::Place::Start) {
        dataList = std::move(newDataList);
        Kind::SetItems(EntriesOf(dataList), firstFocus, place);
    }
    std::string ItemClassName() const final { return TypeName(typeid(TListItemUI)); }
    void TellItems() final {
        if (this->DataItems().Count() == 0) dataList.Clear();
        updated.Send(dataList);
    }
    void TellFocus() final {
        if constexpr (IsSharedEntry<TListItemData>) {
            focused.Set(As<TListItemData>(this->FocusedItem()));
        } else {
            focused.Set(this->FocusedItem());
        }
    }

    List<Data> dataList = List<Data>::Empty();
    Property<Focused> focused;
    ComponentEvent<List<Data>> updated;
};

template <class TScrollItem, class TScrollItemData>
using SelectablePoolScrollGridBase = SelectableListUIBase<TScrollItem, TScrollItemData, UntypedPoolScrollGrid>;
template <class TScrollItem, class TScrollItemData>
using BannerScrollBase = SelectableListUIBase<TScrollItem, TScrollItemData, UntypedBannerScroll>;
template <class TListItemUI, class TListItemData>
using SelectableUnPoolListUIBase = SelectableListUIBase<TListItemUI, TListItemData, UntypedUnPoolList>;
template <class TScrollItem, class TScrollItemData>
using SelectableUnPoolScrollBase = SelectableListUIBase<TScrollItem, TScrollItemData, UntypedUnPoolScroll>;

}  // namespace engine_core::common_ui
