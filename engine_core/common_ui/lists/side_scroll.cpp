#include "engine_core/common_ui/lists/side_scroll.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SideScroll, view, leftButton, rightButton)

void SideScroll::OnCreated() {
    leftButton->OnClickAsObservable().Subscribe(*this, [this](Unit) { view->SetHorizontalPosition(0); });
    rightButton->OnClickAsObservable().Subscribe(*this, [this](Unit) { view->SetHorizontalPosition(1); });
    // This also reports when the size of the view or of its entries has changed.
    view->OnPositionChanged().Subscribe(*this, [this](Vector2) { Fit(); });
    Fit();
}

void SideScroll::Fit() {
    float room = view->Viewport().Size().x;
    // If all entries fit, the row is as wide as its view, and the layout decides where the entries stand.
    Ref<LayoutElement> width = view->content->Owner().GetOrAdd<LayoutElement>();
    if (std::exchange(width->minWidth, room) != room) width->Refresh();
    constexpr float Rounding = 1;
    float hidden = view->content->Size().x - room, left = hidden * view->NormalizedPosition().x;
    view->horizontal = hidden > Rounding;
    leftButton->Owner().SetActive(view->horizontal && left > Rounding);
    rightButton->Owner().SetActive(view->horizontal && hidden - left > Rounding);
}

}  // namespace engine_core::common_ui
