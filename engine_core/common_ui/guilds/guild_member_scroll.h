#pragma once

#include "engine_core/common_ui/guilds/guild_member_info_ui.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"

namespace engine_core::common_ui {

// A member, and whether the viewer may change his post or expel him.
struct GuildMemberEntry {
    networking::GuildMemberMemberStatus member;
    bool canBeManaged = false;
};

class GuildMemberScrollItem : public ScrollItemBase<GuildMemberEntry> {
public:
    Link<CommonButton> manageButton;

protected:
    void SetDataProtected(const GuildMemberEntry& entry, CancellationToken rxToken) override;

private:
    Link<GuildMemberInfoUI> memberInfo;
};

// The members of a guild, its leader first.
class GuildMemberScroll : public SelectablePoolScrollGridBase<GuildMemberScrollItem, GuildMemberEntry> {
public:
    // `viewerUMasterId` is the player who looks at the list. Without him nobody can be managed.
    void Show(const common_data::GuildData& guild, int64_t viewerUMasterId = 0);
};

}  // namespace engine_core::common_ui
