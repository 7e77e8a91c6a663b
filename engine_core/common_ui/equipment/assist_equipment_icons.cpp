/*
 * Puts the icon of a piece of assist equipment together from its main picture, a frame for the
 * rarity and a type badge. The icon of an owned piece hands the general data to that icon and adds
 * a badge for the lock.
 */
#include "engine_core/common_ui/equipment/assist_equipment_icons.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(AssistEquipmentIconMainUI)
COMPONENT(AssistEquipmentIconUI, mainUI, frameUI, statusTypeBadgeUI)
COMPONENT(UserAssistEquipmentIconUI, iconUI, lockedBadge)

Task<bool> AssistEquipmentIconMainUI::SetDataAsync(int64_t assistEquipmentMId, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(
        addressables::AddressableAddressGetter::GetAssistEquipmentMainSpriteAddress(assistEquipmentMId),
        std::move(token));
}

Task<bool> AssistEquipmentIconUI::SetDataAsync(const common_data::AssistEquipmentMasterWrapData& data,
                                               CancellationToken token) {
    statusTypeBadgeUI->SetTypeSprite(data.GrowthType());
    // The frame loads on its own, so the result is that of the main picture alone. It gets its
    // token first, because the next line moves the token away.
    Detach(frameUI->SetDataAsync(data.Rarity(), token));
    return mainUI->SetDataAsync(data.MId(), std::move(token));
}

Task<bool> UserAssistEquipmentIconUI::SetDataAsync(Ref<common_data::UserAssistEquipmentData> data,
                                                   CancellationToken token) {
    // Has to come before the token is moved away below.
    data->IsLocked().Subscribe(token, [this](bool isLocked) { lockedBadge->SetActive(isLocked); });
    return iconUI->SetDataAsync(data->AssistEquipmentData(), std::move(token));
}

}  // namespace engine_core::common_ui
