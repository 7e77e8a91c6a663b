#include "engine_core/common_ui/scroll_item_base.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(ScrollItem, button, selectionUI)

void ScrollItem::OnCreated() {
    ScrollGridItem::OnCreated();
    if (!button) return;
    button->OnClickAsObservable().Subscribe(*this, [this](Unit) {
        // First, so that whoever hears of the click finds the entry selected.
        SelectItem();
        clicked.Send(currentItem);
    });
    button->OnLongTapAsObservable().Subscribe(*this, [this](Unit) { longTapped.Send(currentItem); });
}

void ScrollItem::OnSetView(const Ref<Object>& value) {
    if (!value.get()) throw ArgumentNullError("value");
    SetItem(value);
}

void ScrollItem::SetItem(const Ref<Object>& data) {
    if (!data.get()) throw ArgumentNullError("data");
    CancellationToken token = binding.Renew();
    currentItem = data;
    ShowItem(data, std::move(token));
}

void ScrollItem::Focus() {
    if (selectionUI) selectionUI->SetState(true);
}

void ScrollItem::DeFocus() {
    if (selectionUI) selectionUI->SetState(false);
}

void ScrollItem::SetIsPlayButtonSeOnTrigger(bool isPlay) {
    if (button) button->isPlayOnTrigger = isPlay;
}

}  // namespace engine_core::common_ui
