#pragma once

#include "engine_core/common_data/community/friend_follow_type.h"
#include "engine_core/networking/records/community/chat.h"
#include "engine_core/networking/records/community/users.h"
#include "sandbox/call.h"

namespace sandbox {

// A player's relations with other players.
struct Community {
    List<int64_t> followed;
    List<int64_t> blocked;
    List<networking::ModelsUChat> chatLines;  // with everybody, oldest first
    List<networking::ModelsUYell> sentCheers;  // only those of the last day on which he cheered
    List<networking::ModelsUYell> receivedCheers;  // newest first
    int64_t unseenCheers = 0;
};
RECORD(Community, followed, blocked, chatLines, sentCheers, receivedCheers, unseenCheers)
PLAYER_PART(Community, "community")

// The relation between the caller and another player. Of the town's people whom the player follows, some follow him
// back, always the same ones.
engine_core::common_data::FriendFollowType RelationTo(const Call& call, int64_t id);
bool CanFollowAnother(const Player& player);
// The data that lists of players show.
networking::UserCommunityUserStatus StatusOf(const Call& call, const Player& player);
// The data that chats show of their partner.
networking::UserChatUserStatus ChatStatusOf(const Call& call, int64_t id);

// Whether the text has control characters other than line breaks.
bool HasControlCharacters(std::string_view text);

// A cheer arrives from another player.
void ReceiveCheer(const Call& call, Player& player, int64_t from, platform::DateTime time);
void ReceiveLine(Call& call, int64_t from, std::string text, platform::DateTime time);

// Removes a deleted account from the lists of other players. Otherwise it would still be counted there, but never
// shown.
void ForgetPlayer(Call& call, int64_t id);

// Whether the player can cheer for this one today: once each, and for a limited number of people.
bool CanCheer(const Call& call, int64_t targetId);
// The time of a player's last visit. People of the town come by several times a day.
std::string LastSeen(const Call& call, const Player& player);
// The character that this player lends to others for their trainings.
networking::CharaV2Base LentCharacter(const Player& player);

}  // namespace sandbox
