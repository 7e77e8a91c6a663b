/*
 * Joins the common list logic to a ScrollGrid. Entries and focus go down to the grid through the
 * overrides, while the grid's selections, page changes and drags come back through subscriptions
 * made in Initialize. Focus therefore runs in a circle, which ShowFocus breaks by leaving an index
 * that is already selected alone.
 */
#include "engine_core/common_ui/lists/selectable_pool_scroll_grid.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UntypedPoolScrollGrid, scrollGrid, itemListOffset)

void UntypedPoolScrollGrid::OnValidate() {
    if (!scrollGrid || scrollGrid->itemPrefab) return;
    Ref<SceneObject> item = AddDefaultItem(scrollGrid->Owner());
    // Only a missing template is filled in, so one that was set by hand stays.
    if (item) scrollGrid->itemPrefab = item->Get<ScrollGridItem>();
}

void UntypedPoolScrollGrid::Initialize() {
    UntypedSelectableList::Initialize();
    scrollGrid->itemListOffset = itemListOffset;
    // The grid makes its views itself, so each one is wired up when the grid reports it.
    scrollGrid->OnInstantiatedItemEvent().Subscribe(*this, [this](const Ref<ScrollGridItem>& item) {
        InitializeItemUIStreams(*Cast<ISelectableListItemUI>(item));
    });
    scrollGrid->OnSelectedItemEvent().Subscribe(*this, [this](const Ref<ScrollGridItem>& item) {
        FocusItem(Cast<ISelectableListItemUI>(item)->CurrentItem());
    });
    scrollGrid->OnChangedPage().Subscribe(*this, [this](int32_t page) { changePage.Send(page); });
    scrollGrid->OnBeginDragEvent().Subscribe(*this, [this](Unit) { beginDrag.Send(); });
    scrollGrid->OnEndDragEvent().Subscribe(*this, [this](Unit) { endDrag.Send(); });
}

void UntypedPoolScrollGrid::ShowItems(Place place) {
    // Place::Same passes false here, which is how UpdateItemDataList keeps the scroll position.
    scrollGrid->SetItems(List<Ref<Object>>(DataItems().begin(), DataItems().end()), place == Place::Start);
}

void UntypedPoolScrollGrid::ShowFocus() {
    // No focus and a focus that isn't among the entries both give -1, and both clear the
    // selection.
    int32_t index = FocusedItem() ? DataItems().FindIndex(FocusedItem()) : -1;
    if (index < 0) {
        scrollGrid->DeselectAllItems();
    } else if (!scrollGrid->SelectedItemIndexList().Contains(index)) {
        scrollGrid->SelectItem(index);
    }
}

void UntypedPoolScrollGrid::ShowFocusedItem() {
    if (FocusedItem()) scrollGrid->BringIntoView(FindItem(FocusedItem()));
}

Stream<Ref<Object>> UntypedPoolScrollGrid::OnTurn() const {
    return changePage.Of(*this).Select([this](int32_t) { return PageItem(); }).Where([](const Ref<Object>& item) {
        return item.get() != nullptr;
    });
}

Ref<Object> UntypedPoolScrollGrid::PageItem() const {
    // With 3 entries, page 4 gives 4 % 3 = 1, the second entry. A negative page counts as 0.
    int32_t count = DataItems().Count();
    // If the list is shorter than its view, a carousel shows the entries several times.
    return count > 0 ? DataItems()[std::max(GetPage(), 0) % count] : Ref<Object>();
}

void UntypedPoolScrollGrid::SetPage(int32_t index, bool isAnimation) {
    scrollGrid->SetPage(index, isAnimation);
    changePage.Send(index);
}

}  // namespace engine_core::common_ui
