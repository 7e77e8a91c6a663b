#pragma once

#include "engine_core/common_ui/community/user_identity_ui.h"
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "engine_core/common_ui/images/guild_rank_image_ui.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/networking/records/community/guilds.h"

namespace engine_core::common_ui {

// A guild in a list: found by a search, asked by the player to let him in, or one that has invited him.
struct GuildListEntry {
    enum class Kind { Found, Requested, Invitation };

    networking::GuildSearchGuildStatus guild;
    Kind kind = Kind::Found;
    std::string message = {};  // what an invitation says
    bool isNew = false;

    static GuildListEntry Of(const networking::GuildInvitationInvitationStatus& invitation, bool isNew);
};

class GuildScrollItem : public ScrollItemBase<GuildListEntry> {
public:
    // Takes back a request to join. Only rows of the kind `Requested` show it.
    Link<CommonButton> cancelButton;

protected:
    void SetDataProtected(const GuildListEntry& entry, CancellationToken rxToken) override;

private:
    Link<GuildEmblemImageUI> emblem;
    Link<GuildRankImageUI> rank;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> powerText;
    Link<OrnTextUI> memberCountText;
    Link<OrnTextUI> habitsText;  // play style, who may join, and language
    Link<OrnTextUI> commentText;
    Link<UserIconUI> masterIcon;
    Link<SceneObject> newBadge;
};
class GuildScroll : public SelectablePoolScrollGridBase<GuildScrollItem, GuildListEntry> {};

}  // namespace engine_core::common_ui
