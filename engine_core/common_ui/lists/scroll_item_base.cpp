/*
 * Connects the view of an entry with its button. SetItem stores the entry and shows it, and clicks
 * and long touches send whatever entry is stored at that moment.
 */
#include "engine_core/common_ui/lists/scroll_item_base.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UntypedScrollItem, button, selectionUI)

void UntypedScrollItem::OnCreated() {
    ScrollGridItem::OnCreated();
    if (!button) return;
    button->OnClickAsObservable().Subscribe(*this, [this](Unit) { Click(); });
    button->OnLongTapAsObservable().Subscribe(*this, [this](Unit) { longTapped.Send(currentItem); });
}

void UntypedScrollItem::Click() {
    // Also holds for parts that call Click() themselves: while the main button is disabled, they
    // do nothing either.
    if (button && !button->IsInteractable()) return;
    // The entry is selected first, so that the listeners of the click find it selected.
    SelectItem();
    clicked.Send(currentItem);
}

void UntypedScrollItem::OnSetView(const Ref<Object>& value) {
    if (!value.get()) throw ArgumentNullError("value");
    SetItem(value);
}

void UntypedScrollItem::SetItem(const Ref<Object>& data) {
    if (!data.get()) throw ArgumentNullError("data");
    // Renewed before the new entry is shown, which cancels the work for the old one. Otherwise
    // that could still write into this view.
    CancellationToken token = binding.Renew();
    currentItem = data;
    ShowItem(data, std::move(token));
}

void UntypedScrollItem::Focus() {
    if (selectionUI) selectionUI->SetState(true);
}

void UntypedScrollItem::DeFocus() {
    if (selectionUI) selectionUI->SetState(false);
}

void UntypedScrollItem::SetIsPlayButtonSeOnTrigger(bool isPlay) {
    if (button) button->isPlayOnTrigger = isPlay;
}

}  // namespace engine_core::common_ui
