#pragma once

#include "framework/ui/grid_layout.h"
#include "framework/ui/list_entry.h"
#include "framework/ui/scroll_grid_item.h"
#include "platform/ui/scroll_view.h"

namespace framework {

// The list and grid under most lists of the game. Only the cells in view have views, all copies of one template; the
// ones that scroll out at one end come in at the other and show the next entries. Scrolls freely or by pages, to the
// side or down, endlessly if need be.
class ScrollGrid : public ScrollView, public GridSettings {
public:
    CLASS_ENUM(SelectModeType, None, Single, Multiple)
    // The page that a drag ends on.
    CLASS_ENUM(PagingSnapType, Nearest, DragDirection)
    struct ItemEvent {
        Ref<ScrollGridItem> item;
        Ref<Object> value;
    };

    // Off, drags move nothing.
    bool interactable = true;
    // Its rectangle is the size of the cells, or fills the viewport where it is stretched.
    Ref<ScrollGridItem> itemPrefab;
    SelectModeType selectMode = SelectModeType::None;
    PagingSnapType pagingSnap = PagingSnapType::Nearest;
    // Seconds, also for steps by items.
    float pagingAnimationDuration = 0.1f;
    // For the owner and its items; the grid doesn't read it.
    Ref<Object> commonItemValue;

    void SetItems(List<Ref<Object>> list, bool isResetScrollPosition);
    template <class T>
    void SetItems(const List<Ref<T>>& list, bool isResetScrollPosition) {
        SetItems(EntriesOf(list), isResetScrollPosition);
    }
    // Lays out anew, with new views. The selection ends.
    void Refresh(bool isResetScrollPosition);
    // Shows the entries in view again, without new views.
    void RefreshItemView();

    // In loops the list is repeated until it fills more than a viewful.
    const List<Ref<Object>>& GetItems() const { return items; }
    // The view that shows an entry; none if it is out of view.
    Ref<ScrollGridItem> GetItem(const Ref<Object>& key) const;

    // Along the way of scrolling: 0 is the left end, but 1 the top.
    float GetScrollValueNormalized() const;
    void SetScrollValueNormalized(float value, bool immediatelyCallEvent);
    float GetViewPortSize() const;
    float GetContentPortSize() const;
    // How much of the whole way one line, and one page, is.
    float GetItemScrollValueNormalized() const { return ShareOf(layout.stride); }
    float GetPageScrollValueNormalized() const { return ShareOf(layout.pageStride); }

    // Pages outside the list are ignored, except in loops.
    void SetPage(int32_t page, bool isAnimation);
    void NextPage() { SetPage(currentPage + 1, true); }
    void PrevPage() { SetPage(currentPage - 1, true); }
    // By lines, for grids without pages.
    void NextItem(int32_t moveCount);
    // Brings the line of an entry to the start of the viewport; for grids without pages.
    void ScrollToItemIndex(int32_t index);
    // Only as far as needed, and not for one that shows by half.
    void BringIntoView(int32_t index);

    int32_t CurrentPage() const { return CalcCurrentPage(currentPage); }
    int32_t CalcCurrentPage(int32_t page) const;
    int32_t PageCount() const { return layout.pageCount; }
    bool IsPlayingAnimation() const { return isAnimating; }
    static float GetPageScrollValue(float from, float to, float duration, float currentTime);

    Vector2 ItemSize() const { return layout.itemSize; }
    // Of the views that exist at a time, across and down.
    Vector2Int ItemCount() const;

    void SelectItem(const Ref<ScrollGridItem>& item);
    // In a grid for several, selecting twice takes the mark away.
    void SelectItem(int32_t index);
    void DeselectAllItems();
    const List<int32_t>& SelectedItemIndexList() const { return selectedItemIndexList; }

    // Once for each view, when it is made.
    Stream<Ref<ScrollGridItem>> OnInstantiatedItemEvent() const { return instantiated.Of(*this); }
    Stream<ItemEvent> OnItemEvent() const { return itemEvent.Of(*this); }
    // Also whenever a view comes to show another entry.
    Stream<Ref<ScrollGridItem>> OnSelectedItemEvent() const { return selected.Of(*this); }
    Stream<Ref<ScrollGridItem>> OnDeselectedEvent() const { return deselected.Of(*this); }
    // At the end of the animation to a page, and when a refresh returns to the first.
    Stream<int32_t> OnChangedPage() const { return changedPage.Of(*this); }
    Stream<> OnBeginSlideAnimation() const { return beginSlide.Of(*this); }
    Stream<> OnEndSlideAnimation() const { return endSlide.Of(*this); }
    Stream<> OnBeginPageSnap() const { return beginSnap.Of(*this); }
    Stream<> OnBeginDragEvent() const { return beginDrag.Of(*this); }
    Stream<> OnEndDragEvent() const { return endDrag.Of(*this); }
    Stream<> OnItemRefresh() const { return refreshed.Of(*this); }

    void TriggerInstantiatedItemEvent(const Ref<ScrollGridItem>& item) { instantiated.Send(item); }
    void TriggerItemEvent(const Ref<ScrollGridItem>& item, const Ref<Object>& value) { itemEvent.Send({item, value}); }
    void TriggerSelectedItemEvent(const Ref<ScrollGridItem>& item) { selected.Send(item); }
    void TriggerDeselectedItemEvent(const Ref<ScrollGridItem>& item) { deselected.Send(item); }

    // While set, the drag in progress moves nothing.
    void SetScrollCancelRequestFlag(bool isEnable) { isScrollCancelRequestedByItem = isEnable; }
    void ResetScrollCancelRequestFlag() { SetScrollCancelRequestFlag(false); }

    void OnInitializePotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

protected:
    void OnLateUpdate() override;

private:
    struct Cell {
        Link<ScrollGridItem> item;
        // The entry's place in the list; outside it for a hidden cell.
        int32_t index = -1;
    };

    bool IsScrollable() const { return layout.hiddenLength > 0.01f; }
    // The share of the way that the content has moved from its start, whichever way it scrolls.
    float Position() const;
    void SetPosition(float value);
    float ShareOf(float length) const;
    float PagePosition(int32_t page) const;
    // The nearest.
    int32_t PageAt(float position) const;

    // Unscaled. A template that is made to fill its parent fills the viewport.
    Vector2 CellSize() const;
    void MakeCells();
    // After the viewport has changed its size.
    void FitViewport();
    // Moves the lines that are out of view to where they are needed, and shows their entries.
    void ShowLines();
    void SetItemView(Cell& cell);
    template <class Action>
    void ForItemsAt(int32_t index, Action action);

    void StartAnimation(float to);
    void Animate();
    void PagingSnapNearest();
    void PagingSnapDragDirection(const PointerEvent& event);

    GridLayout layout;
    Vector2 viewSize;
    List<Ref<Object>> items;
    // Without the repetitions.
    int32_t sourceCount = 0;
    List<int32_t> selectedItemIndexList;
    // May lie outside the list in loops.
    int32_t currentPage = 0;

    // Line by line, and where each line stands at the moment.
    std::vector<Cell> cells;
    std::vector<int32_t> lines;
    // Views may refresh the grid while they are being shown.
    int32_t refreshCount = 0;

    bool isAnimating = false;
    float pagingAnimationFrom = 0;
    float pagingAnimationTo = 0;
    // Left.
    float pagingAnimationTime = 0;
    Vector2 dragBeginPosition;
    bool isScrollCancelRequestedByItem = false;
    Optional<Movement> movementWithoutLoop;

    ComponentEvent<Ref<ScrollGridItem>> instantiated;
    ComponentEvent<ItemEvent> itemEvent;
    ComponentEvent<Ref<ScrollGridItem>> selected;
    ComponentEvent<Ref<ScrollGridItem>> deselected;
    ComponentEvent<int32_t> changedPage;
    ComponentEvent<> beginSlide;
    ComponentEvent<> endSlide;
    ComponentEvent<> beginSnap;
    ComponentEvent<> beginDrag;
    ComponentEvent<> endDrag;
    ComponentEvent<> refreshed;
};

}  // namespace framework
