#pragma once

#include "engine_core/common_data/community/message_type.h"
#include "engine_core/networking/records/community/users.h"

// What players can do with each other, from any screen. Each function asks the player first if that is needed, sends
// the request, updates his lists, and tells him the result. The answer is true if it has been done.
namespace engine_core::common_ui {

Task<bool> Follow(networking::UserCommunityUserStatus user, CancellationToken token);
Task<bool> Unfollow(networking::UserCommunityUserStatus user, CancellationToken token);
Task<bool> Cheer(networking::UserCommunityUserStatus user, CancellationToken token);
Task<> CheerAll(common_data::CheerGroup group, CancellationToken token);
Task<bool> Block(networking::UserCommunityUserStatus user, CancellationToken token);
Task<bool> Unblock(networking::UserCommunityUserStatus user, CancellationToken token);
// Call this before a screen shows people: it loads whom the player has blocked. If that fails, the last known list
// holds.
Task<> AskForBlocked(CancellationToken token);

// Opens a player's profile. A profile that is open already closes. True if the player has invited him into his guild
// there.
Task<bool> ShowProfile(int64_t uMasterId);
// Whether the player may write. Who has begun a conversation can always go on with it. Otherwise writing may still be
// locked: then a notice tells how it opens.
Task<bool> CanWrite(bool hasBegun, CancellationToken token);

}  // namespace engine_core::common_ui
