/*
 * Shows each entry in a view of its own, copied from one template. Views are made when a longer
 * list needs them and are then reused by index, so the same view can show another entry after each
 * fill. Focus and lookup therefore go by the view's current item and not by its position.
 */
#include "engine_core/common_ui/lists/selectable_un_pool_list_ui.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UntypedUnPoolList, listItemUIPrefab, listItemRoot)
COMPONENT(UntypedUnPoolScroll, scrollRect)

void UntypedUnPoolList::OnValidate() {
    if (!listItemRoot || listItemUIPrefab) return;
    Ref<SceneObject> item = AddDefaultItem(listItemRoot->Owner());
    if (item) listItemUIPrefab = item->Get<ISelectableListItemUI>();
}

void UntypedUnPoolList::OnCreated() {
    Ref<Component> prefab = As<Component>(listItemUIPrefab);
    // A template that stands in the scene itself would show up as an extra entry, so it is hidden
    // before the list starts.
    if (prefab && prefab->Owner().IsActiveInHierarchy()) listItemUIPrefab->SetShowHide(false);
    UntypedSelectableList::OnCreated();
}

void UntypedUnPoolList::ShowItems(Place) {
    // Only the shortfall is copied: with 3 views and 5 entries, 2 are added. If 2 entries follow,
    // views 0 and 1 are filled and the other 3 are hidden.
    while (listItemUIList.Count() < DataItems().Count()) {
        Ref<Component> copy = Copy(Cast<Component>(listItemUIPrefab), &listItemRoot->Owner());
        // A copy of a hidden template has to be activated first. Only then are its parts created, to which others can
        // subscribe.
        copy->Owner().SetActive(true);
        Ref<ISelectableListItemUI> item = Cast<ISelectableListItemUI>(copy);
        InitializeItemUIStreams(*item);
        listItemUIList.Add(item);
    }
    for (int32_t i = 0; i < listItemUIList.Count(); ++i) {
        const Link<ISelectableListItemUI>& item = listItemUIList[i];
        bool isShown = i < DataItems().Count();
        item->SetShowHide(isShown);
        if (isShown) item->SetItem(DataItems()[i]);
    }
}

void UntypedUnPoolList::ShowFocus() {
    if (!FocusedItem()) return;
    for (const Link<ISelectableListItemUI>& item : listItemUIList) {
        // Each view is told its state, so the previous one loses its mark. An entry that is in the
        // list twice is marked twice.
        item->CurrentItem() == FocusedItem() ? item->Focus() : item->DeFocus();
    }
}

Ref<Component> UntypedUnPoolList::FindView(const Ref<Object>& key) const {
    // A null key would match a view that has no item yet.
    if (!key.get()) throw ArgumentNullError("key");
    for (const Link<ISelectableListItemUI>& item : listItemUIList) {
        if (item && item->CurrentItem() == key) return Cast<Component>(item.Get());
    }
    return {};
}

void UntypedUnPoolList::DestroyAllItems() {
    for (const Link<ISelectableListItemUI>& item : listItemUIList) {
        if (item) Destroy(&Cast<Component>(item.Get())->Owner());
    }
    // With the links gone, the next ShowItems builds its views from the template again.
    listItemUIList.Clear();
}

void UntypedUnPoolScroll::SetScrollValueNormalized(float value) {
    // Equal flags mean both directions or neither, so there is no single axis to move.
    if (!scrollRect || scrollRect->vertical == scrollRect->horizontal) return;
    scrollRect->vertical ? scrollRect->SetVerticalPosition(value) : scrollRect->SetHorizontalPosition(value);
}

}  // namespace engine_core::common_ui
