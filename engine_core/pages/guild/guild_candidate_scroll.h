#pragma once

#include "engine_core/common_ui/guilds/guild_member_info_ui.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"

namespace engine_core::pages {

// Somebody who could become a member. Managers can invite him, or decide about his request.
struct GuildCandidate {
    enum class Kind { Found, Asks, Invited };

    networking::UserGuildInvitationUserStatus user;
    Kind kind = Kind::Found;
    int64_t requestId = 0;  // the request of a player who wants to join
    bool isNew = false;
    bool canDecide = false;

    static GuildCandidate Of(const networking::UserGuildJoinRequestUserStatus& request);
};

class GuildCandidateScrollItem : public common_ui::ScrollItemBase<GuildCandidate> {
public:
    Link<common_ui::CommonButton> inviteButton;
    Link<common_ui::CommonButton> acceptButton;
    Link<common_ui::CommonButton> declineButton;
    Link<common_ui::CommonButton> takeBackButton;

    // Sent when the player has been invited from the window of his profile.
    Stream<GuildCandidate> OnInvited() const { return invited.Of(*this); }

protected:
    void SetDataProtected(const GuildCandidate& candidate, CancellationToken rxToken) override;

private:
    Task<> ShowProfile(GuildCandidate candidate);

    ComponentEvent<GuildCandidate> invited;

    Link<common_ui::GuildMemberInfoUI> memberInfo;
    Link<OrnTextUI> wishesText;
    Link<OrnTextUI> messageText;
    Link<SceneObject> newBadge;
};
class GuildCandidateScroll : public common_ui::SelectablePoolScrollGridBase<GuildCandidateScrollItem, GuildCandidate> {
};

}  // namespace engine_core::pages
