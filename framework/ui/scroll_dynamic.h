#pragma once

#include "framework/ui/list_entry.h"
#include "framework/ui/scroll_dynamic_item.h"
#include "platform/ui/scroll_view.h"

namespace framework {

// A list whose entries have different kinds and sizes, such as a chat or a log. It scrolls down, or sideways if the
// view only allows that.
//
// The size of an entry is measured when the list first reaches it. Until then the content is shorter than it will be.
// Only visible entries have views, which are reused for entries with the same template.
class ScrollDynamic : public ScrollView {
public:
    Ref<ScrollDynamicItemSelector> itemSelector;
    // The gap before each entry.
    float spacing = 2;
    // Only the margins in the direction of scrolling are used.
    float marginLeft = 0;
    float marginRight = 0;
    float marginBottom = 0;
    float marginTop = 0;
    // Whether the last entry comes first.
    bool isAlignmentReverse = false;
    // A value that the owner can share with the items. The list doesn't use it.
    Ref<Object> commonItemValue;

    const List<Ref<Object>>& ItemList() const { return itemList; }
    void SetItems(List<Ref<Object>> list);
    // Sets the entries, which can be objects or plain records.
    template <class T>
    void SetItems(const List<T>& list) {
        SetItems(EntriesOf(list));
    }
    // Lays the list out anew from the start, with new views.
    void Refresh();
    void AddItem(const Ref<Object>& item);
    void AddItemRange(const List<Ref<Object>>& list);
    // Shows the entries in view again.
    void RefreshItemView();

    // Scrolls to a position, counted as in scroll views: 1 is the top, 0 the left end.
    void ScrollTo(float normalizedPosition, bool immediatelyCallEvent);
    void ScrollToFirst(bool immediatelyCallEvent);
    // Scrolls to the end of the entries that have been laid out so far.
    void ScrollToEnd(bool immediatelyCallEvent);

    // Whether the end is in sight, or less than this distance away.
    bool IsAtEnd(float distance) const;

    // Measures all views now that have asked for it.
    void ForceRecalculate();
    // Lays out the whole list, so that its length is known. Entries at its beginning that `ShowEnd` has left out stay
    // out.
    void ForceLoadAll();
    // Shows the end of a list at once, even of a very long one. Earlier entries are laid out when somebody scrolls
    // there.
    void ShowEnd();

    // The view of each entry that has been laid out. A view that shows another entry by now is listed for both.
    List<Ref<ScrollDynamicItem>> GetScrollDynamicItems() const;

    // Called by views when their size may have changed.
    void OnChangeSize(int32_t index, bool checkScroll);

    // While this is set, the present drag doesn't move the list.
    void SetScrollCancelRequestFlag(bool isEnable) { isScrollCancelRequestedByItem = isEnable; }
    void ResetScrollCancelRequestFlag() { SetScrollCancelRequestFlag(false); }

    void OnInitializePotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

protected:
    void OnLateUpdate() override;

private:
    // An entry that has been laid out. Distances are measured from the start in the direction of scrolling.
    struct Entry {
        Link<ScrollDynamicItem> item;
        float start = 0;
        float length = 0;
    };
    // The views made from one template.
    struct ItemCache {
        Ref<ScrollDynamicItem> prefab;
        std::vector<Link<ScrollDynamicItem>> items;
    };

    float Along(Vector2 value) const { return vertical ? value.y : value.x; }
    float Across(Vector2 value) const { return vertical ? value.x : value.y; }
    float Offset() const;
    float ViewLength() const { return Along(Viewport().Size()); }
    int32_t Count() const { return static_cast<int32_t>(entries.size()); }
    bool IsComplete() const { return leftOut + Count() >= itemList.Count(); }
    // The entry's data.
    const Ref<Object>& ItemAt(int32_t index) const;
    bool IsShown(int32_t index) const;
    static bool IsShown(int32_t index, const Entry& entry);

    void SetContentLength(float length);
    // Lays the list out for a new width of the viewport, and keeps its position.
    void LayOutAnew();
    void Clear();
    // Lay out one more entry at the end, or before the first one. The visible part doesn't move.
    void LayOutNext();
    void LayOutPrevious();
    void LayOutBefore();
    // Gives an entry a view.
    void Show(int32_t index);
    void Hide(int32_t index);
    Ref<ScrollDynamicItem> TakeView(const Ref<ScrollDynamicItem>& prefab);
    void Place(ScrollDynamicItem& item, float start);
    // Shows what is within the viewport, and lays out more where its end comes into view.
    void ShowVisible(float ahead = 0);

    List<Ref<Object>> itemList;
    std::vector<ItemCache> itemCaches;
    std::vector<Entry> entries;
    // The number of items before the first entry that is laid out.
    int32_t leftOut = 0;
    float contentLength = 0;
    float laidOutAcross = 0;
    // The range of entries that have views, without its end.
    int32_t firstShown = 0;
    int32_t endShown = 0;
    bool isShowing = false;
    // Counts refreshes, because a view may refresh the list while it is being shown.
    int32_t refreshCount = 0;
    bool isScrollCancelRequestedByItem = false;
};

}  // namespace framework
