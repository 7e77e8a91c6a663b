/*
 * Lays out a list of differently sized entries step by step and gives views to those near the
 * viewport. `ShowVisible` hides what has left it, shows what has entered it and calls `LayOutNext`
 * while the content ends too early. A new entry starts with length 0; its view then reports its
 * size through `OnChangeSize`, which moves the later entries. Indices count from the first entry
 * laid out, so `leftOut` lies between them and the item list. Views can refresh the list while
 * they are being shown, so loops that call them compare `refreshCount` and end when it changes.
 */
#include "framework/ui/scroll_dynamic.h"

#include "platform/objects/component_class.h"

namespace framework {

COMPONENT(ScrollDynamic, itemSelector, spacing, marginLeft, marginRight, marginBottom, marginTop, isAlignmentReverse)

namespace {

// The largest difference that can result from rounding.
constexpr float Tolerance = 0.01f;

// Prevents that a view that changes its size while it is being shown makes the list show others.
struct Showing {
    explicit Showing(bool& flag) : flag(flag) { flag = true; }
    ~Showing() { flag = false; }
    // A copy would clear the flag when it is destroyed, while the original still needs it.
    Showing(const Showing&) = delete;
    bool& flag;
};

}  // namespace

void ScrollDynamic::SetItems(List<Ref<Object>> list) {
    itemList = std::move(list);
    Refresh();
}

void ScrollDynamic::AddItem(const Ref<Object>& item) {
    AddItemRange({item});
}

void ScrollDynamic::AddItemRange(const List<Ref<Object>>& list) {
    itemList.AddRange(list);
    // If the new entries come first, all others move, so everything is laid out again.
    isAlignmentReverse ? Refresh() : ShowVisible();
}

const Ref<Object>& ScrollDynamic::ItemAt(int32_t index) const {
    // With 5 items, index 0 is item 4 in a reversed list. Otherwise, with `leftOut` at 2, it is
    // item 2. `ShowEnd` leaves nothing out of a reversed list, so that case doesn't count
    // `leftOut`.
    return itemList[isAlignmentReverse ? itemList.Count() - 1 - index : leftOut + index];
}

// Layout.

void ScrollDynamic::Refresh() {
    Clear();
    if (content) ShowVisible();
}

void ScrollDynamic::Clear() {
    // Ends the loops that are still working on the old entries.
    ++refreshCount;
    for (const ItemCache& cache : itemCaches) {
        for (const Link<ScrollDynamicItem>& item : cache.items) {
            if (item) Destroy(&item->Owner());
        }
    }
    itemCaches.clear();
    entries.clear();
    firstShown = endShown = leftOut = 0;
    // A refresh can come from a view that is being shown. Without this reset, the `ShowVisible`
    // that follows would return at once.
    isShowing = isScrollCancelRequestedByItem = false;
    if (!content) return;
    Layout::Settle(Owner());
    laidOutAcross = Across(Viewport().Size());
    // With anchor and pivot at the top left corner, the content grows down or to the right, and
    // its position is the distance scrolled.
    content->SetAnchors({0, 1}, {0, 1});
    content->SetPivot({0, 1});
    content->SetSizeDelta(Viewport().Size());
    content->SetAnchoredPosition({});
    StopMovement();
    SetContentLength(vertical ? marginTop + marginBottom : marginLeft + marginRight);
}

// Remembers the first visible entry and how far it was scrolled past. If it began at 300 and the
// offset was 320, that is 20. If it begins at 450 afterwards, the list scrolls to 470.
void ScrollDynamic::LayOutAnew() {
    int32_t first = firstShown;
    float passed = first < Count() ? Offset() - entries[first].start : 0;
    // A list at its end stays there, even if the lengths of its entries change with the new width.
    bool isAtEnd = IsComplete() && Offset() + ViewLength() >= contentLength - Tolerance;
    first += leftOut;  // from now on, all entries are laid out
    Refresh();
    // The position is a share of the whole length, so every entry has to be measured first.
    ForceLoadAll();
    float room = contentLength - ViewLength();
    if (room <= 0 || first >= Count()) return;
    float share = isAtEnd ? 1 : std::clamp((entries[first].start + passed) / room, 0.0f, 1.0f);
    ScrollTo(vertical ? 1 - share : share, true);
}

void ScrollDynamic::SetContentLength(float length) {
    contentLength = length;
    vertical ? content->SetHeight(length) : content->SetWidth(length);
}

float ScrollDynamic::Offset() const {
    Vector2 position = content->AnchoredPosition();
    // Scrolling down raises y, but scrolling right lowers x: a position of -120 is an offset of
    // 120.
    return vertical ? position.y : -position.x;
}

bool ScrollDynamic::IsShown(int32_t index) const {
    return IsShown(index, entries[index]);
}
bool ScrollDynamic::IsShown(int32_t index, const Entry& entry) {
    // The link stays when a view is reused. If the view of entry 3 now shows entry 9, its index is
    // 9, and entry 3 counts as not shown.
    return entry.item && entry.item->ViewIndex() == index && entry.item->Owner().IsActiveSelf();
}

void ScrollDynamic::ShowVisible(float ahead) {
    if (isShowing || !content || !(vertical || horizontal)) return;
    Showing showing(isShowing);
    int32_t refresh = refreshCount;
    // With an offset of 100, a viewport of 400 and a spacing of 2, an entry is kept if it ends at
    // 98 or later and starts at 502 or earlier.
    float from = Offset() - spacing, end = Offset() + ViewLength() + ahead;
    // Entries are hidden before others are shown, so that their views are free for `TakeView`.
    for (int32_t i = firstShown; i < endShown; ++i) {
        const Entry& entry = entries[i];
        if (entry.start + entry.length < from || entry.start > end + spacing) Hide(i);
    }
    // The entries are in order of position, so a binary search finds the first one that reaches
    // into view.
    auto first = std::partition_point(entries.begin(), entries.end(),
                                      [&](const Entry& entry) { return entry.start + entry.length < from; });
    firstShown = endShown = static_cast<int32_t>(first - entries.begin());
    while (refresh == refreshCount) {
        if (endShown == Count()) {
            // The content has to reach past the viewport, or the list has to be complete, before
            // the loop may stop here.
            if (IsComplete() || contentLength > end + Tolerance) break;
            LayOutNext();
        } else if (entries[endShown].start > end + spacing) {
            break;
        } else if (!IsShown(endShown)) {
            Show(endShown);
        }
        ++endShown;
    }
}

void ScrollDynamic::LayOutNext() {
    float start = (vertical ? marginTop : marginLeft) + spacing;
    // With a top margin of 10 and a spacing of 2, the first entry starts at 12. If it is 50 long,
    // the second one starts at 64.
    if (!entries.empty()) start = entries.back().start + entries.back().length + spacing;
    entries.push_back({{}, start, 0});
    // Only the gap is added here. The entry's own length follows in `OnChangeSize`, when `Show`
    // measures the view.
    SetContentLength(contentLength + spacing);
    Show(Count() - 1);
}

// Needs `leftOut` above 0. It is lowered first, because `Show(0)` finds its item through it: if it
// falls from 7 to 6, entry 0 is item 6.
void ScrollDynamic::LayOutPrevious() {
    --leftOut;
    for (const ItemCache& cache : itemCaches) {
        for (const Link<ScrollDynamicItem>& item : cache.items) {
            // Hidden views are renumbered too, so that they still match their entries after the
            // insertion.
            if (item && item->ViewIndex() >= 0) item->SetViewIndex(item->ViewIndex() + 1);
        }
    }
    float before = contentLength;
    for (int32_t i = 0; i < Count(); ++i) {
        entries[i].start += spacing;
        // The views are already numbered for the new order, but the new entry isn't inserted yet,
        // so entry i has the view with index i + 1.
        if (IsShown(i + 1, entries[i])) Place(*entries[i].item, entries[i].start);
    }
    entries.insert(entries.begin(), {{}, (vertical ? marginTop : marginLeft) + spacing, 0});
    SetContentLength(contentLength + spacing);
    Show(0);
    // The content moves by as much as it has grown, so what is visible stays in place. A spacing
    // of 2 and an entry of 50 move it by 52.
    float grown = contentLength - before;
    Vector2 position = content->AnchoredPosition();
    content->SetAnchoredPosition(vertical ? Vector2{position.x, position.y + grown}
                                          : Vector2{position.x - grown, position.y});
    firstShown = 0;
    ++endShown;
}

// Lays out entries before the first one. There have to be so many that no finger can reach their beginning within a
// frame.
void ScrollDynamic::LayOutBefore() {
    // Keeps `ShowVisible` from running between the steps, when indices and positions don't fit
    // together yet.
    Showing showing(isShowing);
    int32_t refresh = refreshCount;
    while (refresh == refreshCount && leftOut > 0 && Offset() < ViewLength()) LayOutPrevious();
}

void ScrollDynamic::Show(int32_t index) {
    // Holds its own reference, because `ItemAt` returns one into the list, which may be replaced
    // while the view is set.
    Ref<Object> data = ItemAt(index);
    Ref<ScrollDynamicItem> prefab = itemSelector ? itemSelector->GetItem(data) : nullptr;
    if (!prefab) return;
    Ref<ScrollDynamicItem> item = TakeView(prefab);
    Entry& entry = entries[index];
    bool isNew = !std::exchange(entry.item, item);
    // The index has to be set before `InitializeView`, which passes it to `OnChangeSize`.
    item->SetViewIndex(index);
    RectTransform& place = item->UITransform();
    Place(*item, entry.start);
    // An entry that was shown before gets its known length back, so that a reused view doesn't
    // start with the size of another entry.
    if (!isNew) vertical ? place.SetHeight(entry.length) : place.SetWidth(entry.length);
    item->Owner().SetActive(true);
    // This comes last because the view may refresh the list, after which `entry` no longer exists.
    item->InitializeView(data);
}

void ScrollDynamic::Hide(int32_t index) {
    // The check keeps a view active that has passed to another entry. Start and length stay known.
    if (IsShown(index)) entries[index].item->Owner().SetActive(false);
}

// Reuses an inactive view of the same template, or makes one. The place of the template in
// `itemCaches` becomes the type number of its views.
Ref<ScrollDynamicItem> ScrollDynamic::TakeView(const Ref<ScrollDynamicItem>& prefab) {
    auto cache = std::ranges::find(itemCaches, prefab, &ItemCache::prefab);
    if (cache == itemCaches.end()) cache = itemCaches.insert(cache, {prefab, {}});
    for (const Link<ScrollDynamicItem>& item : cache->items) {
        if (item && !item->Owner().IsActiveSelf()) return item;
    }
    Ref<ScrollDynamicItem> item = Copy(prefab, &content->Owner());
    item->Owner().SetActive(false);
    item->Initialize(*this, static_cast<int32_t>(cache - itemCaches.begin()));
    item->OnScrollCancelRequestedAsObservable().Subscribe(*item, [list = Link<ScrollDynamic>(this)](Unit) {
        if (list) list->SetScrollCancelRequestFlag(true);
    });
    // Across the direction of scrolling, an entry keeps the width of its template, or fills the viewport if the
    // template is stretched.
    const RectTransform& original = prefab->UITransform();
    // In a viewport 600 wide, a template stretched over the full width with a size delta of -20
    // becomes 580 wide.
    Vector2 size = original.Size(), filled = Viewport().Size() + original.SizeDelta();
    if (vertical && original.AnchorMin().x != original.AnchorMax().x) size.x = filled.x;
    if (!vertical && original.AnchorMin().y != original.AnchorMax().y) size.y = filled.y;
    RectTransform& place = item->UITransform();
    // The pivot lies on the edge where the entry starts, so a change of length leaves its start in
    // place.
    Vector2 edge = vertical ? Vector2{0.5f, 1} : Vector2{0, 0.5f};
    place.SetAnchors(edge, edge);
    place.SetPivot(edge);
    place.SetSizeDelta(size);
    cache->items.push_back(item);
    return item;
}

void ScrollDynamic::Place(ScrollDynamicItem& item, float start) {
    item.UITransform().SetAnchoredPosition(vertical ? Vector2{0, -start} : Vector2{start, 0});
}

void ScrollDynamic::OnChangeSize(int32_t index, bool checkScroll) {
    if (index < 0 || index >= Count()) return;
    Entry& entry = entries[index];
    // The view may show another entry by now, whose size must not be counted for this one.
    if (!entry.item || entry.item->ViewIndex() != index) return;
    Layout::Settle(entry.item->Owner());
    float length = Along(entry.item->UITransform().Size()), change = length - entry.length;
    if (std::abs(change) < 0.00001f) return;
    entry.length = length;
    SetContentLength(contentLength + change);
    // If an entry grows from 50 to 70, the later ones start 20 further on. Hidden ones are moved
    // in the records alone.
    for (int32_t i = index + 1; i < Count(); ++i) {
        Entry& later = entries[i];
        later.start += change;
        if (IsShown(i)) Place(*later.item, later.start);
    }
    // A change of size can bring other entries into view. `InitializeView` passes false, because
    // the list is then already laying out entries.
    if (checkScroll) ShowVisible();
}

void ScrollDynamic::RefreshItemView() {
    int32_t refresh = refreshCount;
    for (int32_t i = firstShown; i < endShown && refresh == refreshCount; ++i) {
        // `SetView` doesn't measure. A view whose size changes here has to ask for that itself.
        if (IsShown(i)) entries[i].item->SetView(ItemAt(i));
    }
}

void ScrollDynamic::ForceRecalculate() {
    int32_t refresh = refreshCount;
    for (int32_t i = firstShown; i < endShown && refresh == refreshCount; ++i) {
        if (IsShown(i)) entries[i].item->ForceRecalculate();
    }
}

void ScrollDynamic::ForceLoadAll() {
    if (!content || !(vertical || horizontal)) return;
    // Sizes that are still waiting to be measured are settled first, since they move the entries
    // that follow.
    ForceRecalculate();
    {
        // The inner block ends this guard before the final `ShowVisible`, which would otherwise do
        // nothing.
        Showing showing(isShowing);
        int32_t refresh = refreshCount;
        while (!IsComplete()) {
            LayOutNext();
            if (refresh != refreshCount) return;
            // The view is used again for the next entry.
            if (entries.back().start > Offset() + ViewLength()) Hide(Count() - 1);
        }
    }
    ShowVisible();
}

void ScrollDynamic::ShowEnd() {
    // The end of a reversed list is item 0, and `leftOut` has no effect on its indices, so the
    // whole list is laid out.
    if (isAlignmentReverse || !content) {
        ForceLoadAll();
        return ScrollToEnd(true);
    }
    Clear();
    // Begins with nothing laid out and adds entries from the end backwards until they fill a
    // viewport. With entries of 50, a spacing of 2 and a viewport of 400, 8 entries are enough
    // (416).
    leftOut = itemList.Count();
    LayOutBefore();
    content->SetAnchoredPosition({});
    ScrollToEnd(true);
}

List<Ref<ScrollDynamicItem>> ScrollDynamic::GetScrollDynamicItems() const {
    List<Ref<ScrollDynamicItem>> items = List<Ref<ScrollDynamicItem>>::Empty();
    for (const Entry& entry : entries) items.Add(entry.item);
    return items;
}

// Scrolling.

void ScrollDynamic::ScrollTo(float normalizedPosition, bool immediatelyCallEvent) {
    // A list that can't scroll stays at its start.
    if (!content || contentLength <= ViewLength()) return;
    vertical ? SetVerticalPosition(normalizedPosition) : SetHorizontalPosition(normalizedPosition);
    // Otherwise the views follow in the next `OnLateUpdate`.
    if (immediatelyCallEvent) ShowVisible();
}

void ScrollDynamic::ScrollToFirst(bool immediatelyCallEvent) {
    ScrollTo(vertical ? 1 : 0, immediatelyCallEvent);
}

void ScrollDynamic::ScrollToEnd(bool immediatelyCallEvent) {
    // Sizes that are still to be measured would move the end after the list has scrolled there.
    ForceRecalculate();
    ScrollTo(vertical ? 0 : 1, immediatelyCallEvent);
}

bool ScrollDynamic::IsAtEnd(float distance) const {
    // With a length of 1000, a viewport of 400 and an offset of 570, 30 are left, so a distance of
    // 50 gives true.
    return !content || contentLength - ViewLength() - Offset() < distance;
}

void ScrollDynamic::OnLateUpdate() {
    // While the list is gliding, entries ahead are laid out early, so that it doesn't stop too soon.
    constexpr float Ahead = 0.1f;
    if (content && std::abs(Across(Viewport().Size()) - laidOutAcross) > Tolerance) LayOutAnew();
    // During a drag, `OnDrag` does this, because it also has to restart the drag.
    if (leftOut > 0 && !IsDragging()) LayOutBefore();
    // At a speed of 2000 per second, entries up to 200 beyond the viewport are laid out before the
    // list moves. The second call covers the position after the move.
    ShowVisible(std::max(vertical ? Velocity().y : -Velocity().x, 0.0f) * Ahead);
    ScrollView::OnLateUpdate();
    ShowVisible();
}

void ScrollDynamic::OnInitializePotentialDrag(PointerEvent& event) {
    isScrollCancelRequestedByItem = false;
    ScrollView::OnInitializePotentialDrag(event);
}

void ScrollDynamic::OnBeginDrag(PointerEvent& event) {
    if (!isScrollCancelRequestedByItem) ScrollView::OnBeginDrag(event);
}

void ScrollDynamic::OnDrag(PointerEvent& event) {
    if (isScrollCancelRequestedByItem) return;
    if (leftOut > 0 && IsDragging() && Offset() < ViewLength()) {
        // The finger continues from the present position of the content.
        LayOutBefore();
        ScrollView::OnEndDrag(event);
        ScrollView::OnBeginDrag(event);
    }
    ScrollView::OnDrag(event);
}

void ScrollDynamic::OnEndDrag(PointerEvent& event) {
    isScrollCancelRequestedByItem = false;
    ScrollView::OnEndDrag(event);
}

}  // namespace framework
