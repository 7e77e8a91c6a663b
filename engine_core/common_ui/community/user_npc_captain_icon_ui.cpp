#include "engine_core/common_ui/community/user_npc_captain_icon_ui.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/master_data/account/profiles.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UserNpcCaptainIconUI, plainCharacterMainUI, userIconUI)

Task<> UserNpcCaptainIconUI::SetDataAsync(int64_t characterMId, CancellationToken token) {
    bool hasIcon = bool(master_data::IconMasterObject::FindRow(characterMId));
    bool hasFace = !hasIcon && common_data::PlainCharacterMasterWrapData::CanWrap(characterMId);
    userIconUI->Owner().SetActive(hasIcon);
    plainCharacterMainUI->Owner().SetActive(hasFace);
    if (hasIcon) co_await userIconUI->SetDataAsync(characterMId, token);
    if (hasFace) {
        co_await plainCharacterMainUI->SetDataAsync(common_data::PlainCharacterMasterWrapData(characterMId).ImageId(),
                                                    token);
    }
}

}  // namespace engine_core::common_ui
