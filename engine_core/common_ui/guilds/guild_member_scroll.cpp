#include "engine_core/common_ui/guilds/guild_member_scroll.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::GuildAccessLevel;
using common_data::GuildAccessLevelOf;

COMPONENT(GuildMemberScrollItem, manageButton, memberInfo)
COMPONENT(GuildMemberScroll)

void GuildMemberScrollItem::SetDataProtected(const GuildMemberEntry& entry, CancellationToken) {
    memberInfo->Show(entry.member, GuildAccessLevelOf(entry.member.mGuildRoleId));
    manageButton->Owner().SetActive(entry.canBeManaged);
}

void GuildMemberScroll::Show(const common_data::GuildData& guild, int64_t viewerUMasterId) {
    GuildAccessLevel viewer = guild.AccessLevelOf(viewerUMasterId);
    auto entries = List<GuildMemberEntry>::Empty();
    for (const auto& [member, battleRoleMId, isDefenseMember] : guild.Members()) {
        GuildAccessLevel level = GuildAccessLevelOf(member.mGuildRoleId);
        bool isSelf = member.uMasterId == viewerUMasterId;
        // The master manages all others. A deputy manages ordinary members, and himself.
        bool canBeManaged = viewer == GuildAccessLevel::Master
                                ? !isSelf
                                : viewer == GuildAccessLevel::SubMaster && (isSelf || level == GuildAccessLevel::None);
        entries.Add({member, canBeManaged});
    }
    UpdateItemDataList(std::move(entries));
}

}  // namespace engine_core::common_ui
