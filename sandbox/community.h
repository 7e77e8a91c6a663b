#pragma once

#include "engine_core/common_data/community/friend_follow_type.h"
#include "engine_core/networking/records/community/chat.h"
#include "engine_core/networking/records/community/users.h"
#include "sandbox/call.h"

namespace sandbox {

// What a player has to do with others.
struct Community {
    List<int64_t> followed;
    List<int64_t> blocked;
    List<networking::ModelsUChat> chatLines;  // with everybody, oldest first
    List<networking::ModelsUYell> sentCheers;  // of the last day on which he cheered
    List<networking::ModelsUYell> receivedCheers;  // newest first
    int64_t unseenCheers = 0;
};
RECORD(Community, followed, blocked, chatLines, sentCheers, receivedCheers, unseenCheers)
PLAYER_PART(Community, "community")

// Some of those whom the player follows follow him back, always the same ones.
engine_core::common_data::FriendFollowType RelationTo(const Call& call, int64_t id);
bool CanFollowAnother(const Player& player);
// What lists of people show of him.
networking::UserCommunityUserStatus StatusOf(const Call& call, const Player& player);
// What chats show of him.
networking::UserChatUserStatus ChatStatusOf(const Call& call, int64_t id);

// Whether the text has control characters other than line breaks.
bool HasControlCharacters(std::string_view text);

// From somebody else, for a player.
void ReceiveCheer(const Call& call, Player& player, int64_t from, platform::DateTime time);
void ReceiveLine(Call& call, int64_t from, std::string text, platform::DateTime time);

// Who deletes his account leaves the lists of the others, where he would count and never show.
void ForgetPlayer(Call& call, int64_t id);

// Once a day, and so many people a day.
bool CanCheer(const Call& call, int64_t targetId);
// People come by several times a day.
std::string LastSeen(const Call& call, const Player& player);
// The one of his characters that others may train with.
networking::CharaV2Base LentCharacter(const Player& player);

}  // namespace sandbox
