#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::networking {
struct UserGetDataAPIResponse;
}
namespace engine_core::save_data {
struct GuildCheckNotificationBase;
}

namespace engine_core::common_data {

class GuildData;

// Whether the player wants to be invited into a guild, and into which.
class UserGuildSolicitationData {
public:
    bool allowsInvitation = false;
    int64_t desiredGuildRank = 0;
    int64_t playStyleType = 0;
    int64_t guildBattleType = 0;
    std::string appealMessage;
    std::string guildCommonLanguage;

    bool operator==(const UserGuildSolicitationData&) const = default;
    void Update(const networking::UserGetDataAPIResponse& response);
};
Task<> UpdateGuildSolicitation(UserGuildSolicitationData wishes, CancellationToken token);

// The save remembers when the player has looked at invitations and requests, and at which; the server says when they
// last changed.
bool HasNews(const save_data::GuildCheckNotificationBase& list);
// The player sees these now. `known` is the save's list of their ids.
void MarkAsSeen(save_data::GuildCheckNotificationBase& list, List<int64_t>& known, const List<int64_t>& shown);
// The player has invited them himself, which is no news to him.
void MarkAsInvited(const List<int64_t>& uMasterIds);

// The same of what the player's own guild says: its board, and its information. Other guilds have no news.
bool HasNewBoard(const GuildData& guild);
bool HasNewInformation(const GuildData& guild);
void MarkBoardAsSeen(const GuildData& guild);
void MarkInformationAsSeen(const GuildData& guild);

}  // namespace engine_core::common_data
