/*
 * Shows a rank's picture only if the master data has a row for its id.
 */
#include "engine_core/common_ui/images/guild_rank_image_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/master_data/guilds/guilds.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(GuildRankImageUI)

void GuildRankImageUI::Show(int64_t guildRankMId) {
    // The lookup also covers 0 and unknown ids, so no address is requested for a rank without a
    // row.
    bool isKnown = bool(master_data::GuildRankMasterObject::FindRow(guildRankMId));
    Owner().SetActive(isKnown);
    if (!isKnown) return;
    Detach(LoadAddressableAssetAndSetAsync(
        addressables::AddressableAddressGetter::GetGuildRankSpriteAddress(guildRankMId), DestroyToken()));
}

}  // namespace engine_core::common_ui
