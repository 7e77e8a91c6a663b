/*
 * Shows a long list with a fixed pool of cells, whose lines are reused as the grid scrolls.
 * `Refresh` computes the layout, makes the cells and restores the position; after that,
 * `OnLateUpdate` moves the content and `ShowLines` refills the lines that have changed. Positions
 * are shares of the hidden length, from 0 at the start to 1 at the end, and can leave this range
 * in a loop. Pages and animations build on them. The selection is kept as item indices, so it
 * doesn't depend on which cell shows an item. Views and receivers of events may refresh the grid,
 * so loops compare `refreshCount` and stop when it changes.
 */
#include "framework/ui/scroll_grid.h"

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace framework {

COMPONENT(ScrollGrid, interactable, itemPrefab, type, selectMode, alignment, alignmentReverse, isLoop, pagingSnap,
          pagingAnimationDuration, fixedPageItemCount, horizontalGridInfo, verticalGridInfo, marginLeft, marginRight,
          marginBottom, marginTop, centeringIfWithinView, itemListOffset)

void ScrollGrid::SetItems(List<Ref<Object>> list, bool isResetScrollPosition) {
    items = std::move(list);
    // `Refresh` can append repeated items, so the number of real ones is kept apart.
    sourceCount = items.Count();
    Refresh(isResetScrollPosition);
}

void ScrollGrid::Refresh(bool isResetScrollPosition) {
    // The old cells are told about the deselection while they still exist. `FitViewport` selects
    // the items again afterwards.
    DeselectAllItems();
    // Has to be read before the layout and the content are reset.
    float position = Position();
    isAnimating = false;
    ++refreshCount;
    for (const Cell& cell : cells) {
        if (cell.item) Destroy(&cell.item->Owner());
    }
    cells.clear();
    lines.clear();
    layout = {};
    horizontal = CanHorizontalScroll();
    vertical = CanVerticalScroll();
    // Removes the repeats that an earlier refresh appended.
    items.resize(static_cast<size_t>(sourceCount));
    if (!itemPrefab || !content) return;

    Layout::Settle(Owner());
    // If the template is an object of the screen itself, it is only used for copies, so it is hidden.
    if (SceneObject& prefab = itemPrefab->Owner(); !prefab.IsTemplate()) prefab.SetActive(false);
    // `CellSize` reads this field, so it has to be set before the layout is made.
    viewSize = Viewport().Size();
    layout = GridLayout(*this, CellSize() * itemPrefab->UITransform().LocalScale().Xy(), viewSize, sourceCount);
    if (!layout.HasCells()) return;
    // Repeats the items until the layout has enough. With 3 items and a count of 7, the order is
    // 0, 1, 2, 0, 1, 2, 0.
    for (int32_t i = sourceCount; i < layout.itemCount; ++i) items.Add(items[i - sourceCount]);
    // The original movement is stored once, so that it comes back when `isLoop` is turned off.
    if (!movementWithoutLoop) movementWithoutLoop = movement;
    movement = isLoop ? Movement::Free : *movementWithoutLoop;
    content->SetAnchors({0, 1}, {0, 1});
    content->SetPivot({0, 1});
    content->SetSizeDelta(layout.contentSize);
    content->SetAnchoredPosition({});
    StopMovement();

    int32_t refresh = refreshCount;
    MakeCells();
    // A receiver of the instantiation event may have refreshed the grid. That inner call has then
    // done the rest.
    if (refresh != refreshCount) return;
    // The content already stands at its start, so only the page has to be reset.
    if (isResetScrollPosition) {
        currentPage = 0;
        if (IsPaging()) changedPage.Send(0);
    } else if (IsPaging()) {
        // The page may no longer exist, because the list is shorter now.
        currentPage = isLoop ? currentPage : std::min(currentPage, layout.pageCount - 1);
        SetPosition(PagePosition(currentPage));
    } else {
        // The position is a share of the hidden length, so with more items the same value can show
        // different ones.
        SetPosition(position);
    }
    if (refresh == refreshCount) ShowLines();
    if (refresh == refreshCount) refreshed.Send();
}

Vector2 ScrollGrid::CellSize() const {
    const RectTransform& place = itemPrefab->UITransform();
    Vector2 size = place.Size(), share = place.AnchorMax() - place.AnchorMin(), room = viewSize;
    // Without paging, the margins across the direction of scrolling are taken off the room. A
    // viewport 600 wide with margins of 10 leaves 580 in a vertical grid.
    if (!IsPaging()) (CanHorizontalScroll() ? room.y -= marginTop + marginBottom : room.x -= marginLeft + marginRight);
    // A stretched template takes its share of the room. Half of 580 with a size delta of -4 gives
    // 286.
    if (share.x > 0) size.x = room.x * share.x + place.SizeDelta().x;
    if (share.y > 0) size.y = room.y * share.y + place.SizeDelta().y;
    return size;
}

void ScrollGrid::MakeCells() {
    isScrollCancelRequestedByItem = false;
    // Unlike the size that the layout gets, this one isn't multiplied by the template's scale.
    Vector2 size = CellSize();
    int32_t refresh = refreshCount;
    auto count = static_cast<size_t>(layout.poolLines * layout.cellsPerLine);
    cells.reserve(count);
    // No line has a position yet.
    lines.assign(static_cast<size_t>(layout.poolLines), std::numeric_limits<int32_t>::min());
    while (refresh == refreshCount && cells.size() < count) {
        Ref<ScrollGridItem> item = Copy(itemPrefab, &content->Owner());
        item->Owner().SetActive(true);
        item->UITransform().SetAnchors({0, 1}, {0, 1});
        item->UITransform().SetSizeDelta(size);
        item->SetScrollGrid(*this);
        item->OnScrollCancelRequestedAsObservable().Subscribe(*item, [grid = Link<ScrollGrid>(this)](Unit) {
            if (grid) grid->SetScrollCancelRequestFlag(true);
        });
        // The cell is stored before the event is sent, so that a refresh by a receiver also
        // destroys this item.
        cells.push_back({item});
        TriggerInstantiatedItemEvent(item);
    }
}

void ScrollGrid::ShowLines() {
    if (!layout.HasCells()) return;
    int32_t first = layout.FirstLineAt(Position() * layout.hiddenLength), count = layout.poolLines;
    int32_t refresh = refreshCount;
    for (int32_t i = 0; i < count; ++i) {
        // Every line keeps its place in the pool while it is visible. With 4 pool lines and a
        // first line of 5, they show 8, 5, 6 and 7. When the first line becomes 6, only the second
        // one changes, from 5 to 9. Adding `count` keeps the remainder from being negative.
        int32_t line = first + ((i - first) % count + count) % count;
        // A line that hasn't changed keeps its views untouched, which makes it cheap to call this
        // in each frame.
        if (std::exchange(lines[i], line) == line) continue;
        for (int32_t k = 0; k < layout.cellsPerLine; ++k) {
            Cell& cell = cells[i * layout.cellsPerLine + k];
            if (!cell.item) continue;
            RectTransform& place = cell.item->UITransform();
            Vector2 pivot = place.Pivot(), size = layout.itemSize;
            // Goes from the top left corner to the pivot. With a pivot in the middle and a size of
            // 100 by 40, that is 50 to the right and 20 down.
            place.SetAnchoredPosition(layout.CornerOf(line, k) + Vector2{pivot.x * size.x, (pivot.y - 1) * size.y});
            cell.index = layout.ItemAt(line, k);
            SetItemView(cell);
            // The refresh has replaced the cells and lines, so this loop must not touch them
            // again.
            if (refresh != refreshCount) return;
        }
    }
}

void ScrollGrid::SetItemView(Cell& cell) {
    // Item and index are copied, because `SetView` may refresh the grid and thereby remove the
    // cell.
    Ref<ScrollGridItem> item = cell.item;
    int32_t index = cell.index;
    // A cell without an item, such as one past the end of the last line, is hidden.
    bool isShown = index >= 0 && index < items.Count();
    if (isShown) {
        Ref<Object> value = items[index];
        item->SetView(value, index);
        if (selectMode != SelectModeType::None) {
            // A reused cell may still show the selection state of its previous item, so both cases
            // are set.
            selectedItemIndexList.Contains(index) ? item->Selected() : item->Deselect();
        }
    }
    item->Owner().SetActive(isShown);
}

void ScrollGrid::RefreshItemView() {
    int32_t refresh = refreshCount;
    for (size_t i = 0; i < cells.size() && refresh == refreshCount; ++i) {
        if (cells[i].item && cells[i].item->Owner().IsActiveInHierarchy()) SetItemView(cells[i]);
    }
}

// Finds an item only while a cell is assigned to it. Otherwise the result is empty.
Ref<ScrollGridItem> ScrollGrid::GetItem(const Ref<Object>& key) const {
    for (const Cell& cell : cells) {
        if (cell.index < 0 || cell.index >= items.Count()) continue;
        if (items[cell.index] == key) return cell.item;
    }
    return {};
}

// Position.

float ScrollGrid::Position() const {
    if (!IsScrollable()) return 0;
    Vector2 position = NormalizedPosition();
    // Scroll views count from the bottom, the grid from the top: a vertical value of 0.75 is the
    // position 0.25.
    return CanHorizontalScroll() ? position.x : 1 - position.y;
}

void ScrollGrid::SetPosition(float value) {
    // A list that can't scroll stays at its start.
    if (!IsScrollable()) return;
    CanHorizontalScroll() ? SetHorizontalPosition(value) : SetVerticalPosition(1 - value);
}

float ScrollGrid::GetScrollValueNormalized() const {
    return CanHorizontalScroll() ? Position() : 1 - Position();
}

void ScrollGrid::SetScrollValueNormalized(float value, bool immediatelyCallEvent) {
    SetPosition(CanHorizontalScroll() ? value : 1 - value);
    // Keeps the page in step with the position, so that the next drag starts from the page in
    // view.
    if (IsPaging()) currentPage = PageAt(Position());
    if (immediatelyCallEvent) ShowLines();
}

float ScrollGrid::GetViewPortSize() const {
    return CanHorizontalScroll() ? Viewport().Size().x : Viewport().Size().y;
}

float ScrollGrid::GetContentPortSize() const {
    if (!content) return 0;
    return CanHorizontalScroll() ? content->Size().x : content->Size().y;
}

float ScrollGrid::ShareOf(float length) const {
    // With a hidden length of 800, a length of 200 gives 0.25. Longer ones than the hidden length
    // give 1.
    return IsScrollable() ? std::min(length / layout.hiddenLength, 1.0f) : 1;
}

Vector2Int ScrollGrid::ItemCount() const {
    return CanHorizontalScroll() ? Vector2Int{layout.poolLines, layout.cellsPerLine}
                                 : Vector2Int{layout.cellsPerLine, layout.poolLines};
}

void ScrollGrid::ScrollToItemIndex(int32_t index) {
    if (IsPaging() || !layout.HasCells() || !IsScrollable()) return;
    // The last lines can't reach the start of the viewport. A line at 900 with a hidden length of
    // 800 gives 1, the end.
    SetPosition(std::clamp(layout.LineStart(layout.LineOf(index)) / layout.hiddenLength, 0.0f, 1.0f));
}

// Moves the grid only if the middle of the item is outside the viewport, and then just far enough
// to show the item with the space around it.
void ScrollGrid::BringIntoView(int32_t index) {
    if (IsPaging() || !layout.HasCells() || !IsScrollable()) return;
    float size = CanHorizontalScroll() ? layout.itemSize.x : layout.itemSize.y, space = layout.stride - size;
    float start = layout.LineStart(layout.LineOf(index)), end = start + space + size + space;
    float middle = (start + end) / 2 - Position() * layout.hiddenLength;
    if (middle > 0 && middle < GetViewPortSize()) return;
    // With a size of 100, a space of 10 and a start of 440, the end is 560. At an offset of 200 in
    // a viewport of 300, the middle lies at 300, so the grid moves to 260.
    float wanted = middle < 0 ? start : end - GetViewPortSize();
    SetPosition(std::clamp(wanted / layout.hiddenLength, 0.0f, 1.0f));
}

// Pages.

int32_t ScrollGrid::CalcCurrentPage(int32_t page) const {
    if (layout.pageCount < 1) return 0;
    // In a loop the page number runs on without limit. With 4 pages, -1 becomes 3 and 5 becomes 1.
    return isLoop ? (page % layout.pageCount + layout.pageCount) % layout.pageCount : page;
}

float ScrollGrid::PagePosition(int32_t page) const {
    if (!IsScrollable()) return 0;
    // With a page stride of 300 and a hidden length of 500, page 1 is at 0.6. Page 2 would be at
    // 1.2 and is limited to 1.
    float position = static_cast<float>(page) * layout.pageStride / layout.hiddenLength;
    // If the grid moves by less than the viewport, its last pages can be visible together. They have the same position.
    return isLoop ? position : std::min(position, 1.0f);
}

int32_t ScrollGrid::PageAt(float position) const {
    if (!IsScrollable()) return 0;
    // Rounds to the nearest page. With the same stride of 300 and length of 500, 0.5 gives page 1.
    // Rounding down also works before the start of a loop, where -0.4 gives page -1.
    auto page = static_cast<int32_t>(std::floor(position * layout.hiddenLength / layout.pageStride + 0.5f));
    return isLoop ? page : std::clamp(page, 0, layout.pageCount - 1);
}

void ScrollGrid::SetPage(int32_t page, bool isAnimation) {
    if (!isLoop && (page < 0 || page >= layout.pageCount)) return;
    // The page counts as current from here on, but `changedPage` is sent only when the animation
    // has ended.
    currentPage = page;
    if (isAnimation) {
        // Without paging, the animation leads to the present position, so the grid stays but the
        // slide events are still sent.
        StartAnimation(IsPaging() ? PagePosition(page) : Position());
        beginSlide.Send();
    } else if (IsPaging()) {
        isAnimating = false;
        StopMovement();
        SetPosition(PagePosition(page));
        ShowLines();
    }
}

void ScrollGrid::NextItem(int32_t moveCount) {
    if (IsPaging() || !IsScrollable()) return;
    float step = layout.stride / layout.hiddenLength;
    // Counts from the nearest line. With a step of 0.1, a position of 0.23 and a count of 1 lead
    // to 0.3.
    float to = (std::floor(Position() / step + 0.5f) + static_cast<float>(moveCount)) * step;
    StartAnimation(isLoop ? to : std::clamp(to, 0.0f, 1.0f));
}

void ScrollGrid::StartAnimation(float to) {
    StopMovement();
    isAnimating = true;
    // This is the time that is left; `Animate` counts it down to 0.
    pagingAnimationTime = pagingAnimationDuration;
    pagingAnimationFrom = Position();
    pagingAnimationTo = to;
}

float ScrollGrid::GetPageScrollValue(float from, float to, float duration, float currentTime) {
    float left = duration > 0 ? currentTime / duration - 1 : 0;
    // Starts fast and slows down towards the end: after half the time, 0.875 of the way is done. A
    // duration of 0 gives the target at once.
    return (to - from) * (left * left * left + 1) + from;
}

void ScrollGrid::FitViewport() {
    // `Refresh` clears the selection, so it is copied first. As nothing is selected afterwards,
    // `SelectItem` adds these items and doesn't toggle them off.
    List<int32_t> wasSelected = selectedItemIndexList;
    Refresh(false);
    for (int32_t index : wasSelected) SelectItem(index);
}

void ScrollGrid::OnLateUpdate() {
    if (layout.HasCells() && viewSize != Viewport().Size()) FitViewport();
    ScrollView::OnLateUpdate();
    if (isAnimating) Animate();
    // Comes after both kinds of movement, so that the cells fit the final position of this frame.
    ShowLines();
}

void ScrollGrid::Animate() {
    pagingAnimationTime = std::max(pagingAnimationTime - static_cast<float>(Clock::DeltaTime()), 0.0f);
    // Keeps remaining speed from moving the grid away from the animated path.
    StopMovement();
    SetPosition(GetPageScrollValue(pagingAnimationFrom, pagingAnimationTo, pagingAnimationDuration,
                                   pagingAnimationDuration - pagingAnimationTime));
    if (pagingAnimationTime > 0) return;
    // Cleared before the events, so that a receiver can start another animation.
    isAnimating = false;
    endSlide.Send();
    if (IsPaging()) changedPage.Send(CurrentPage());
}

// Selection.

template <class Action>
void ScrollGrid::ForItemsAt(int32_t index, Action action) {
    int32_t refresh = refreshCount;
    for (size_t i = 0; i < cells.size() && refresh == refreshCount; ++i) {
        Ref<ScrollGridItem> item = cells[i].item;
        if (item && item->ItemId() == index) action(*item);
    }
}

void ScrollGrid::SelectItem(const Ref<ScrollGridItem>& item) {
    if (item) SelectItem(item->ItemId());
}

void ScrollGrid::SelectItem(int32_t index) {
    if (selectMode == SelectModeType::None) return;
    if (selectMode == SelectModeType::Single) {
        // Selecting the selected item again leaves it selected in this mode. In the other one, a
        // second call deselects it.
        DeselectAllItems();
    } else if (selectedItemIndexList.Remove(index)) {
        return ForItemsAt(index, [](ScrollGridItem& item) { item.Deselect(); });
    }
    selectedItemIndexList.Add(index);
    ForItemsAt(index, [](ScrollGridItem& item) { item.Selected(); });
}

void ScrollGrid::DeselectAllItems() {
    // The list is emptied before the items are told, so a refresh from within `Deselect` finds
    // nothing left to deselect.
    for (int32_t index : std::exchange(selectedItemIndexList, {})) {
        ForItemsAt(index, [](ScrollGridItem& item) { item.Deselect(); });
    }
}

// Drags.

void ScrollGrid::OnInitializePotentialDrag(PointerEvent& event) {
    isScrollCancelRequestedByItem = false;
    ScrollView::OnInitializePotentialDrag(event);
}

void ScrollGrid::OnBeginDrag(PointerEvent& event) {
    if (isScrollCancelRequestedByItem) return;
    ScrollView::OnBeginDrag(event);
    // Kept for `PagingSnapDragDirection`, which compares it with the position at the end of the
    // drag.
    dragBeginPosition = event.position;
    if (!interactable || isAnimating || (isLoop && layout.pageCount < 2)) return;
    beginDrag.Send();
}

void ScrollGrid::OnDrag(PointerEvent& event) {
    // A single page can't be moved. In a loop it wouldn't even return to its place.
    bool isFixed = isLoop && layout.pageCount == 1;
    if (interactable && !isFixed && !isAnimating && !isScrollCancelRequestedByItem) ScrollView::OnDrag(event);
}

void ScrollGrid::OnEndDrag(PointerEvent& event) {
    // Clears the request for the next drag, but remembers that this one was cancelled.
    bool isCancelled = std::exchange(isScrollCancelRequestedByItem, false);
    bool isHandled = interactable && !isCancelled && !isAnimating && (!IsPaging() || layout.pageCount > 1);
    if (isHandled) {
        pagingSnap == PagingSnapType::Nearest ? PagingSnapNearest() : PagingSnapDragDirection(event);
    }
    // Called even for a drag that wasn't handled, since `OnBeginDrag` may have passed its
    // beginning on.
    ScrollView::OnEndDrag(event);
    // Sent after the snap, so that receivers already see the new page.
    if (isHandled) endDrag.Send();
}

void ScrollGrid::OnScroll(PointerEvent& event) {
    // The wheel would slide to another page without making it the current one.
    if (IsPaging() || !interactable) {
        PassToListAround(event);
    } else {
        ScrollView::OnScroll(event);
    }
}

void ScrollGrid::PagingSnapNearest() {
    if (IsPaging()) SetPage(PageAt(Position()), true);
    beginSnap.Send();
}

void ScrollGrid::PagingSnapDragDirection(const PointerEvent& event) {
    // If the drag was shorter than this number of pixels, the grid returns to its page.
    constexpr float DragSnapDeadZone = 10;
    if (!IsPaging()) return;
    // If the finger moves left or up, the next page follows.
    float moved =
        CanHorizontalScroll() ? dragBeginPosition.x - event.position.x : event.position.y - dragBeginPosition.y;
    if (std::abs(moved) <= DragSnapDeadZone) return SetPage(currentPage, true);
    // However long the drag was, it turns one page at most. Without a loop, `SetPage` ignores a
    // page before the first or after the last one.
    SetPage(currentPage + (moved > 0 ? 1 : -1), true);
    beginSnap.Send();
}

}  // namespace framework
