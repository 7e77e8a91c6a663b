/*
 * Fills a row from a player's record and picks the buttons that fit how the player stands to him.
 * Names, power and times come from the record, but the button states come from the community data
 * at that moment. The row doesn't listen for changes, so the list must be filled again after a
 * follow, block or cheer.
 */
#include "engine_core/common_ui/community/community_user_scroll.h"

#include "engine_core/common_data/characters/character_rank_status_type.h"
#include "engine_core/common_data/community/user_community_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/param_unit_and_format_table.h"
#include "engine_core/master_data/characters/ranks.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/go_to.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using localizations::ParamUnitAndFormatTable;
using networking::UserCommunityUserStatus;

COMPONENT(CommunityUserScrollItem, userIconUI, userNameText, titleUI, rankImageUI, rankText, totalPowerText,
          loginTimeText, followButton, unfollowButton, yellButton, chatButton, unblockButton)
COMPONENT(CommunityUserScroll)

void CommunityUserScrollItem::SetDataProtected(const UserCommunityUserStatus& user, CancellationToken rxToken) {
    userNameText->SetPlainText(user.name);
    totalPowerText->SetNumber(user.MaxCombatPowerAsLong());
    loginTimeText->SetPlainText(ParamUnitAndFormatTable::FormatLastLoginDateTime(user.lastLogin));
    rankText->SetPlainText(Tables().CharaRankMaster().GetRankNameByRankNumber(
        common_data::CharacterRankStatusType::UserCombatPower, user.maxDeckRank));
    Detach(userIconUI->SetDataAsync(user.mIconId, rxToken));
    Detach(titleUI->SetDataAsync(user.mTitleId, rxToken));
    // The token is moved only in this last use, as the two loads above need it too.
    Detach(rankImageUI->SetDataAsync(user.maxDeckRank, std::move(rxToken)));
    // Bound by the row itself, because opening a chat needs no redraw of the window. The id is
    // copied so that the handler doesn't depend on the `user` reference.
    OnTap(chatButton, [id = user.uMasterId](CancellationToken) { return GoToChat(id); });
    ShowButtons(user.uMasterId);
}

// Exactly one of follow, unfollow and unblock is visible: a blocked player shows only unblock,
// even if he is also followed.
void CommunityUserScrollItem::ShowButtons(int64_t uMasterId) {
    const auto& community = User().CommunityData();
    const bool isBlocked = community.IsBlocking(uMasterId);
    const bool isFollowed = community.IsFollowing(uMasterId);
    followButton->Owner().SetActive(!isBlocked && !isFollowed);
    unfollowButton->Owner().SetActive(!isBlocked && isFollowed);
    yellButton->Owner().SetActive(!isBlocked);
    chatButton->Owner().SetActive(!isBlocked);
    yellButton->SetInteractable(community.CanCheer(uMasterId));
    unblockButton->Owner().SetActive(isBlocked);
}

}  // namespace engine_core::common_ui
