/*
 * Activates the emblem's object and starts a detached load for a positive id, or deactivates the
 * object and loads nothing for the others.
 */
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(GuildEmblemImageUI)

void GuildEmblemImageUI::Show(int64_t emblemMId) {
    Owner().SetActive(emblemMId > 0);
    if (emblemMId <= 0) return;
    Detach(LoadAddressableAssetAndSetAsync(
        addressables::AddressableAddressGetter::GetGuildEmblemSpriteAddress(emblemMId), DestroyToken()));
}

}  // namespace engine_core::common_ui
