/*
 * Shows a player with one of his characters and offers to follow him. `OnPreOpen` fills the window
 * from its arguments and binds the buttons, without a request for the player's data. The window
 * closes on cancel or after a successful follow.
 */
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/community/social_actions.h"
#include "engine_core/common_ui/community/user_identity_ui.h"
#include "engine_core/localizations/localization_manager.h"

namespace engine_core::common_ui {

class CommunityFriendFollowModal : public ModalBase<CommunityFriendFollowModal> {
public:
    Link<UserPlainCharacterIconUI> borrowedCharacterIconUI;
    Link<OrnTextUI> userNameText;
    Link<UserTitleUI> userTitleUI;
    Link<UserRankImageUI> userRankImageUI;
    Link<OrnTextUI> loginTimeText;
    Link<OrnTextUI> totalCombatPowerText;
    Link<CommonButton> openUserProfileButton;
    Link<CommonButton> followButton;
    Link<CommonButton> cancelButton;

protected:
    Task<> OnPreOpen() override;

private:
    Task<> FollowAsync(CancellationToken token) {
        // If `Follow` gives false, the window stays open, so the player can try again or cancel.
        if (co_await Follow(Arguments().user, token)) CloseModal();
    }
};
COMPONENT(CommunityFriendFollowModal, borrowedCharacterIconUI, userNameText, userTitleUI, userRankImageUI,
          loginTimeText, totalCombatPowerText, openUserProfileButton, followButton, cancelButton)

Task<> CommunityFriendFollowModal::OnPreOpen() {
    const networking::UserCommunityUserStatus& user = Arguments().user;
    userNameText->SetPlainText(user.name);
    loginTimeText->SetText(localizations::ParamUnitAndFormatTable::FormatLastLoginDateTime(user.lastLogin));
    totalCombatPowerText->SetNumber(user.MaxCombatPowerAsLong());
    // The three detached loads don't delay the opening. They get the window's own token because
    // they may still run when it is destroyed.
    Detach(userTitleUI->SetDataAsync(user.mTitleId, DestroyToken()));
    Detach(userRankImageUI->SetDataAsync(user.maxDeckRank, DestroyToken()));
    Detach(borrowedCharacterIconUI->SetDataAsync(Arguments().character, DestroyToken()));
    // The id is copied, since the handler runs long after this method and its local reference are
    // gone. The profile opens without its action buttons, which leaves following to this window.
    OnHold(openUserProfileButton, [id = user.uMasterId](CancellationToken token) {
        return Open<UserProfileModal>({.uMasterId = id, .showsActions = false}, token);
    });
    followButton->SetInteractable(!Arguments().isFollowerLimitReached);
    OnTap(followButton, [this](CancellationToken token) { return FollowAsync(token); });
    OnTap(cancelButton, [this] { CloseModal(); });
    // Nothing is awaited here, so this statement is what makes the method a coroutine that returns
    // a finished task.
    co_return;
}

}  // namespace engine_core::common_ui
