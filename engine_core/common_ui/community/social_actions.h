#pragma once

#include "engine_core/common_data/community/message_type.h"
#include "engine_core/networking/records/community/users.h"

// What players do with each other, wherever they meet. Each asks the player where it should, then the server, and tells
// what has become of it; the player's lists follow. True if it has been done.
namespace engine_core::common_ui {

Task<bool> Follow(networking::UserCommunityUserStatus user, CancellationToken token);
Task<bool> Unfollow(networking::UserCommunityUserStatus user, CancellationToken token);
Task<bool> Cheer(networking::UserCommunityUserStatus user, CancellationToken token);
Task<> CheerAll(common_data::CheerGroup group, CancellationToken token);
Task<bool> Block(networking::UserCommunityUserStatus user, CancellationToken token);
Task<bool> Unblock(networking::UserCommunityUserStatus user, CancellationToken token);
// Whoever shows people asks first whom the player has blocked. If that can't be told now, what is known counts.
Task<> AskForBlocked(CancellationToken token);

// In place of one that is open already. True if he has been invited there into the player's guild.
Task<bool> ShowProfile(int64_t uMasterId);
// Whoever has begun a conversation may go on. Before that, and in the club, writing may still be locked: it tells how
// it opens.
Task<bool> CanWrite(bool hasBegun, CancellationToken token);

}  // namespace engine_core::common_ui
