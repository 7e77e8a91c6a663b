#pragma once

#include "framework/core/server_date.h"
#include "sandbox/call.h"

// People who want to join a club, and clubs who want people.
namespace sandbox {

struct JoinRequest {
    int64_t id = 0;
    int64_t clubId = 0;
    int64_t playerId = 0;
    framework::ServerDate createdAt;
};
RECORD(JoinRequest, id, clubId, playerId, createdAt)

struct ClubInvitation {
    int64_t clubId = 0;
    int64_t playerId = 0;
    std::string message;  // none of the town's: they ask in every language
    framework::ServerDate createdAt;
};
RECORD(ClubInvitation, clubId, playerId, message, createdAt)

struct ClubRequests {
    List<JoinRequest> requests;
    List<ClubInvitation> invitations;
    int64_t lastId = 0;
};
RECORD(ClubRequests, requests, invitations, lastId)
WORLD_PART(ClubRequests, "club_requests")

// How a player wants to be invited, and what he has seen of his club.
struct ClubWishes {
    bool refusesInvitations = false;
    int64_t guildRank = 0, playStyleType = 0, guildBattleType = 0;
    std::string message, clubLanguage;
    bool wasInvited = false;  // by a club of the town
    bool hasBeenInClub = false;
    int64_t seenLine = 0;
    framework::ServerDate seenNews;
};
RECORD(ClubWishes, refusesInvitations, guildRank, playStyleType, guildBattleType, message, clubLanguage, wasInvited,
       hasBeenInClub, seenLine, seenNews)
PLAYER_PART(ClubWishes, "club_wishes")

ClubWishes WishesOf(const Call& call, int64_t playerId);

// Neither waits for ever.
List<JoinRequest> OpenRequests(const Call& call);
List<ClubInvitation> OpenInvitations(const Call& call);
void Request(Call& call, int64_t playerId, int64_t clubId);
void Invite(Call& call, int64_t clubId, int64_t playerId, std::string message);
void EndRequestsOf(Call& call, int64_t playerId);

// What people of the town have done about clubs meanwhile: they let somebody in, want to join themselves, accept an
// invitation, or send one.
void LetClubsAct(Call& call);

}  // namespace sandbox
