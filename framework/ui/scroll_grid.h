#pragma once

#include "framework/ui/grid_layout.h"
#include "framework/ui/list_entry.h"
#include "framework/ui/scroll_grid_item.h"
#include "platform/ui/scroll_view.h"

namespace framework {

// The base of most lists and grids in the game. Only visible cells have views, which are copies of a template. When a
// view leaves the viewport on one side, it is used again on the other side for the next entries. A grid can scroll down
// or sideways, freely or by pages, and endlessly.
class ScrollGrid : public ScrollView, public GridSettings {
public:
    CLASS_ENUM(SelectModeType, None, Single, Multiple)
    // How the page is chosen when a drag has ended: the nearest one, or the next one in the direction of the drag.
    CLASS_ENUM(PagingSnapType, Nearest, DragDirection)
    struct ItemEvent {
        Ref<ScrollGridItem> item;
        Ref<Object> value;
    };

    // If false, neither drags nor the mouse wheel move the list.
    bool interactable = true;
    // The template of the cells. They have its size, or fill the viewport if it is stretched.
    Ref<ScrollGridItem> itemPrefab;
    SelectModeType selectMode = SelectModeType::None;
    PagingSnapType pagingSnap = PagingSnapType::Nearest;
    // The duration of movements to a page or an item, in seconds.
    float pagingAnimationDuration = 0.1f;
    // A value that the owner can share with the items. The grid doesn't use it.
    Ref<Object> commonItemValue;

    void SetItems(List<Ref<Object>> list, bool isResetScrollPosition);
    template <class T>
    void SetItems(const List<Ref<T>>& list, bool isResetScrollPosition) {
        SetItems(EntriesOf(list), isResetScrollPosition);
    }
    // Lays the grid out anew, with new views. The selection ends.
    void Refresh(bool isResetScrollPosition);
    // Shows the entries in view again, without new views.
    void RefreshItemView();

    // The entries. In a loop they are repeated until they fill more than the viewport.
    const List<Ref<Object>>& GetItems() const { return items; }
    // The view that shows an entry. Null if that isn't visible.
    Ref<ScrollGridItem> GetItem(const Ref<Object>& key) const;

    // The position: 0 is the left end, but 1 is the top.
    float GetScrollValueNormalized() const;
    void SetScrollValueNormalized(float value, bool immediatelyCallEvent);
    float GetViewPortSize() const;
    float GetContentPortSize() const;
    // The length of a line and of a page, as a fraction of the whole way.
    float GetItemScrollValueNormalized() const { return ShareOf(layout.stride); }
    float GetPageScrollValueNormalized() const { return ShareOf(layout.pageStride); }

    // Goes to a page. Pages outside the list are ignored, except in loops.
    void SetPage(int32_t page, bool isAnimation);
    void NextPage() { SetPage(currentPage + 1, true); }
    void PrevPage() { SetPage(currentPage - 1, true); }
    // Moves by this number of lines, in grids without pages.
    void NextItem(int32_t moveCount);
    // Brings the line of an entry to the start of the viewport; for grids without pages.
    void ScrollToItemIndex(int32_t index);
    // Scrolls only as far as needed to show an entry. One that is half visible stays where it is.
    void BringIntoView(int32_t index);

    int32_t CurrentPage() const { return CalcCurrentPage(currentPage); }
    int32_t CalcCurrentPage(int32_t page) const;
    int32_t PageCount() const { return layout.pageCount; }
    bool IsPlayingAnimation() const { return isAnimating; }
    static float GetPageScrollValue(float from, float to, float duration, float currentTime);

    Vector2 ItemSize() const { return layout.itemSize; }
    // How many views exist at the same time, across and down.
    Vector2Int ItemCount() const;

    void SelectItem(const Ref<ScrollGridItem>& item);
    // Selects an entry. If several can be selected, selecting one again deselects it.
    void SelectItem(int32_t index);
    void DeselectAllItems();
    const List<int32_t>& SelectedItemIndexList() const { return selectedItemIndexList; }

    // Sent once for each view, when it is made.
    Stream<Ref<ScrollGridItem>> OnInstantiatedItemEvent() const { return instantiated.Of(*this); }
    Stream<ItemEvent> OnItemEvent() const { return itemEvent.Of(*this); }
    // Sent when an entry is selected or deselected, and also whenever a view begins to show another entry.
    Stream<Ref<ScrollGridItem>> OnSelectedItemEvent() const { return selected.Of(*this); }
    Stream<Ref<ScrollGridItem>> OnDeselectedEvent() const { return deselected.Of(*this); }
    // Sent at the end of the movement to a page, and when a refresh returns to the first one.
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

    // While this is set, the present drag doesn't move the list.
    void SetScrollCancelRequestFlag(bool isEnable) { isScrollCancelRequestedByItem = isEnable; }
    void ResetScrollCancelRequestFlag() { SetScrollCancelRequestFlag(false); }

    void OnInitializePotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnScroll(PointerEvent& event) override;

protected:
    void OnLateUpdate() override;

private:
    struct Cell {
        Link<ScrollGridItem> item;
        // The entry's place in the list; outside it for a hidden cell.
        int32_t index = -1;
    };

    bool IsScrollable() const { return layout.hiddenLength > 0.01f; }
    // How far the content has moved from its start, as a fraction of the whole way, in either direction of scrolling.
    float Position() const;
    void SetPosition(float value);
    float ShareOf(float length) const;
    float PagePosition(int32_t page) const;
    // The page that is nearest to this position.
    int32_t PageAt(float position) const;

    // The size of a cell without its scale. A template that is stretched fills the viewport.
    Vector2 CellSize() const;
    void MakeCells();
    // Adapts the grid to a new size of the viewport.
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
    // The number of entries without the repetitions of a loop.
    int32_t sourceCount = 0;
    List<int32_t> selectedItemIndexList;
    // In loops this can be outside the list.
    int32_t currentPage = 0;

    // The cells, line by line, and the present position of each line.
    std::vector<Cell> cells;
    std::vector<int32_t> lines;
    // Counts refreshes, because a view may refresh the grid while it is being shown.
    int32_t refreshCount = 0;

    bool isAnimating = false;
    float pagingAnimationFrom = 0;
    float pagingAnimationTo = 0;
    // The time left for the movement.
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
