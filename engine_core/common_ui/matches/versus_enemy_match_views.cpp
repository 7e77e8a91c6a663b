#include "engine_core/common_ui/matches/versus_enemy_match_views.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(VersusEnemyTopJacketUI)
COMPONENT(VersusEnemyEventMatchLockUI, lockingRoot)

Task<bool> VersusEnemyTopJacketUI::SetDataAsync(int64_t id, CancellationToken token) {
    return SetAddressAsync(addressables::AddressableAddressGetter::GetVersusEnemyMatchJacketSpriteAddress(id),
                           std::move(token));
}

void VersusEnemyEventMatchLockUI::SetData(common_data::VersusEnemyMatchUserStatus status) {
    lockingRoot->SetActive(status == common_data::VersusEnemyMatchUserStatus::Locked);
}

}  // namespace engine_core::common_ui
