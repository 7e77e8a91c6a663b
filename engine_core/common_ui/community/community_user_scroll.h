/*
 * Declares a pooled list of players and its row. The row shows the record it is given and sets its
 * own buttons, while the window that owns the list decides what most of them do.
 */
#pragma once

#include "engine_core/common_ui/community/user_identity_ui.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/networking/records/community/users.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// Another player, with buttons to follow him, cheer him on, or unblock him. The window binds them, see
// people_modal_base.h.
class CommunityUserScrollItem : public ScrollItemBase<networking::UserCommunityUserStatus> {
public:
    // These four are public so that the window can bind them by member pointer and redraw after
    // the request. `chatButton` is private, since the row binds it itself.
    Link<CommonButton> followButton;
    Link<CommonButton> unfollowButton;
    Link<CommonButton> yellButton;
    Link<CommonButton> unblockButton;

protected:
    void SetDataProtected(const networking::UserCommunityUserStatus& user, CancellationToken rxToken) override;

private:
    // Needs only the id, because the follow, block and cheer states aren't read from the record.
    void ShowButtons(int64_t uMasterId);

    Link<UserIconUI> userIconUI;
    Link<OrnTextUI> userNameText;
    Link<UserTitleUI> titleUI;
    Link<UserRankImageUI> rankImageUI;
    Link<OrnTextUI> rankText;
    Link<OrnTextUI> totalPowerText;
    Link<OrnTextUI> loginTimeText;
    Link<CommonButton> chatButton;
};
class CommunityUserScroll
    : public SelectablePoolScrollGridBase<CommunityUserScrollItem, networking::UserCommunityUserStatus> {};

}  // namespace engine_core::common_ui
