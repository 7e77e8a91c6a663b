#include "engine_core/common_ui/selectable_list_ui.h"

#include "platform/assets/built_in_content.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SelectableListUI, emptyText)

void SelectableListUI::InitializeIfFirstCall() {
    if (!std::exchange(isInitialized, true)) Initialize();
}

void SelectableListUI::InitializeItemUIStreams(ISelectableListItemUI& item) {
    item.OnClickItem().Subscribe(*this, [this](const Ref<Object>& data) { clickedItem.Send(data); });
    item.OnLongTapItem().Subscribe(*this, [this](const Ref<Object>& data) { longTappedItem.Send(data); });
}

void SelectableListUI::SetItems(List<Ref<Object>> newItems, const Ref<Object>& firstFocus) {
    InitializeIfFirstCall();
    items = Items(std::move(newItems), firstFocus);
    if (emptyText) emptyText->Owner().SetActive(items.Count() == 0);
    ShowItems();
    TellItems();
    UpdateFocus();
}

void SelectableListUI::UpdateFocus() {
    Ref<Object> before = std::exchange(focusedItem, items.FocusedData());
    // Also the same one again: another view may show it now.
    ShowFocus();
    if (focusedItem != before) TellFocus();
}

void SelectableListUI::UnfocusData() {
    items.UnfocusData();
    UpdateFocus();
}

void SelectableListUI::FocusData(int32_t dataIndex) {
    items.FocusData(dataIndex);
    UpdateFocus();
}

void SelectableListUI::FocusItem(const Ref<Object>& item) {
    if (!item.get()) throw ArgumentNullError("data");
    FocusData(items.FindIndex(item));
}

void SelectableListUI::FocusPreviousData() {
    if (!items.ExistsFocusedData()) return;
    items.FocusPreviousData();
    UpdateFocus();
}

void SelectableListUI::FocusNextData() {
    if (!items.ExistsFocusedData()) return;
    items.FocusNextData();
    UpdateFocus();
}

int32_t SelectableListUI::FindItem(const Ref<Object>& key) const {
    if (!key.get()) throw ArgumentNullError("value");
    return items.FindIndex(key);
}

Ref<SceneObject> SelectableListUI::AddDefaultItem(SceneObject& parent) const {
    std::string className = ItemClassName();
    if (!ComponentClass::MakerOf(className)) return {};
    Ref<SceneObject> item = BuiltInContent::MakeDefaultTemplate(className);
    item->SetParent(&parent, false);
    item->SetActive(false);
    return item;
}

void SelectableListUI::SetEmptyText(std::string text) {
    if (emptyText) emptyText->SetText(std::move(text));
}

}  // namespace engine_core::common_ui
