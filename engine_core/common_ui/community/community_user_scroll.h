#pragma once

#include "engine_core/common_ui/community/user_identity_ui.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/networking/records/community/users.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// Another player, with what the player can do: follow and cheer him, or take back that he has blocked him. A tap opens
// the profile.
class CommunityUserScrollItem : public ScrollItemBase<networking::UserCommunityUserStatus> {
public:
    // He is followed or blocked now, or isn't any more: he may have to leave the list.
    Stream<> OnChangeRelation() const { return relationChanged.Of(*this); }

protected:
    void SetDataProtected(const networking::UserCommunityUserStatus& user, CancellationToken rxToken) override;

private:
    using Action = Task<bool> (*)(networking::UserCommunityUserStatus user, CancellationToken token);
    void Bind(const Link<CommonButton>& button, Action action);
    Task<> Do(Action action, CancellationToken token);
    void ShowButtons(int64_t uMasterId);

    ComponentEvent<> relationChanged;
    Link<UserIconUI> userIconUI;
    Link<OrnTextUI> userNameText;
    Link<UserTitleUI> titleUI;
    Link<UserRankImageUI> rankImageUI;
    Link<OrnTextUI> rankText;
    Link<OrnTextUI> totalPowerText;
    Link<OrnTextUI> loginTimeText;
    Link<CommonButton> followButton;
    Link<CommonButton> unfollowButton;
    Link<CommonButton> yellButton;
    Link<CommonButton> chatButton;
    Link<CommonButton> unblockButton;
};
class CommunityUserScroll
    : public SelectablePoolScrollGridBase<CommunityUserScrollItem, networking::UserCommunityUserStatus> {};

}  // namespace engine_core::common_ui
