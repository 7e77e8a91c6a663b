#include "engine_core/common_ui/controls/slot_drag_base.h"

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/ui/canvas.h"
#include "platform/ui/pointers.h"

namespace engine_core::common_ui {

using sounds::SfxCueSheetType;
using sounds::SfxManager;

void SlotDragBase::OnInitializePotentialDrag(PointerEvent& event) {
    if (!CanTake()) Pointers::LeaveDragToParents(Owner(), event);
}

void SlotDragBase::OnBeginDrag(PointerEvent& event) {
    event.canClick = false;
    if (!CanTake()) return;
    Get<CommonButton>()->longTapTriggerMode = OrnButton::LongTapTriggerType::None;
    carried = Copy(&Owner(), Owner().Parent());
    carried->Get<CanvasGroup>()->blocksRaycasts = false;
    carried->GetTransform().SetLocalScale({1.2f, 1.2f, 1});
    Destroy(carried->Get<SlotDragBase>());
    ShowCarried(true);
    SfxManager::Instance()->Play(SfxCueSheetType::Home, "Sfx_SlotDragOnBegin");
    OnDrag(event);
}

void SlotDragBase::OnDrag(PointerEvent& event) {
    if (!carried) return;
    const auto& area = static_cast<const RectTransform&>(carried->Parent()->GetTransform());
    if (auto place = screen_points::ToLocal(area, event.position)) {
        carried->GetTransform().SetLocalPosition({place->x, place->y, 0});
    }
}

void SlotDragBase::OnEndDrag(PointerEvent&) {
    if (carried) SfxManager::Instance()->Play(SfxCueSheetType::Home, "Sfx_SlotDragOnEnd");
    PutDown();
}

void SlotDragBase::OnDrop(PointerEvent& event) {
    auto from = event.dragged ? event.dragged->Get<SlotDragBase>() : Ref<SlotDragBase>();
    if (from && from.get() != this && from->IsCarrying()) Receive(*from);
}

void SlotDragBase::PutDown() {
    if (!carried) return;
    Destroy(std::exchange(carried, {}));
    Get<CommonButton>()->longTapTriggerMode = OrnButton::LongTapTriggerType::Once;
    ShowCarried(false);
}

}  // namespace engine_core::common_ui
