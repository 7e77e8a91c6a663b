/*
 * Fills one item of an equipment list from its row. Badges that an item lacks are skipped, so
 * different lists can share this code.
 */
#include "engine_core/common_ui/equipment/user_assist_equipment_scroll.h"

#include "engine_core/save_data/local_save_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UserAssistEquipmentScrollItem, iconUI, nameText, marker, formedBadge, notificationBadge)
COMPONENT(UserAssistEquipmentScroll)
COMPONENT(UserAssistEquipmentListUI)

void UserAssistEquipmentScrollItem::SetDataProtected(const Ref<AssistEquipmentRow>& row, CancellationToken rxToken) {
    const common_data::UserAssistEquipmentData& equipment = *row->targetData;
    nameText->SetPlainText(equipment.AssistEquipmentData().Name());
    if (formedBadge) formedBadge->SetActive(row->isFormed);
    // The selection can change while the item is shown, so it is subscribed to; the other badges
    // are read once.
    if (marker) row->isMarked.Subscribe(rxToken, [this](bool isMarked) { marker->SetActive(isMarked); });
    if (notificationBadge) {
        const auto& save = save_data::LocalSaveManager::SaveData().UserSaveData;
        notificationBadge->SetActive(save.HasNewAssistEquipment(equipment.AssistEquipmentUId()));
    }
    // Not awaited: the name and badges are set without waiting for the icon.
    Detach(iconUI->SetDataAsync(row->targetData, rxToken));
}

}  // namespace engine_core::common_ui
