/*
 * Keeps the entries and the focus of a list, while derived classes draw both. Changes of the focus
 * are made in `items` first and then go through UpdateFocus, which draws the focus and reports it
 * if the entry is a different one. Each view is registered once through InitializeItemUIStreams,
 * which passes its clicks on to the events of the list.
 */
#include "engine_core/common_ui/lists/selectable_list_ui.h"

#include "platform/assets/built_in_content.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UntypedSelectableList, emptyText, beginsFocused)

void UntypedSelectableList::InitializeIfFirstCall() {
    // The flag is set before Initialize() runs, so a call that comes back here from inside it
    // doesn't start it again.
    if (!std::exchange(isInitialized, true)) Initialize();
}

void UntypedSelectableList::InitializeItemUIStreams(ISelectableListItemUI& item) {
    item.OnClickItem().Subscribe(*this, [this](const Ref<Object>& data) { clickedItem.Send(data); });
    item.OnLongTapItem().Subscribe(*this, [this](const Ref<Object>& data) { longTappedItem.Send(data); });
    // A view that isn't a Component makes this cast throw std::bad_cast.
    Ref<Component> view(&dynamic_cast<Component&>(item));
    views.Add(view);
    madeView.Send(view);
}

void UntypedSelectableList::VisitViews(const Lifetime& lifetime,
                                       const std::function<void(const Ref<Component>&)>& visitor) {
    for (const Link<Component>& view : views) {
        if (view) visitor(view.Get());
    }
    madeView.Of(*this).Subscribe(lifetime, visitor);
}

void UntypedSelectableList::SetItems(List<Ref<Object>> newItems, const Ref<Object>& firstFocus, Place place) {
    InitializeIfFirstCall();
    items = Items(std::move(newItems), firstFocus);
    // Takes the focus away even if the caller passed a `firstFocus`.
    if (!beginsFocused) items.UnfocusData();
    if (emptyText) emptyText->Owner().SetActive(items.Count() == 0);
    ShowItems(place);
    // The order matters: the views exist before the focus is drawn on them, and the typed list
    // hears of the new entries before it hears which one is focused.
    TellItems();
    UpdateFocus();
}

void UntypedSelectableList::UpdateFocus() {
    Ref<Object> before = std::exchange(focusedItem, items.FocusedData());
    // The focus is shown again even if it hasn't changed, because another view may show its entry now.
    ShowFocus();
    if (focusedItem != before) TellFocus();
}

void UntypedSelectableList::UnfocusData() {
    items.UnfocusData();
    UpdateFocus();
}

void UntypedSelectableList::FocusData(int32_t dataIndex) {
    items.FocusData(dataIndex);
    UpdateFocus();
}

void UntypedSelectableList::FocusItem(const Ref<Object>& item) {
    if (!item.get()) throw ArgumentNullError("data");
    FocusData(items.FindIndex(item));
}

void UntypedSelectableList::FocusPreviousData() {
    if (!items.ExistsFocusedData()) return;
    items.FocusPreviousData();
    UpdateFocus();
}

void UntypedSelectableList::FocusNextData() {
    if (!items.ExistsFocusedData()) return;
    items.FocusNextData();
    UpdateFocus();
}

int32_t UntypedSelectableList::FindItem(const Ref<Object>& key) const {
    if (!key.get()) throw ArgumentNullError("value");
    return items.FindIndex(key);
}

Ref<SceneObject> UntypedSelectableList::AddDefaultItem(SceneObject& parent) const {
    std::string className = ItemClassName();
    // Without a maker for the class, the result is an empty Ref, which callers have to check for.
    if (!ComponentClass::MakerOf(className)) return {};
    Ref<SceneObject> item = BuiltInContent::MakeDefaultTemplate(className);
    item->SetParent(&parent, false);
    item->SetActive(false);
    return item;
}

void UntypedSelectableList::SetEmptyText(std::string text) {
    if (emptyText) emptyText->SetText(std::move(text));
}

}  // namespace engine_core::common_ui
