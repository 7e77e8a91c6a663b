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

// There is news if a list has changed since the player last looked at it. The save remembers when he looked and what
// was there, and the server tells when the list last changed.
bool HasNews(const save_data::GuildCheckNotificationBase& list);
// Call this when the player sees the list. `known` is the save's list of ids, and becomes `shown`.
void MarkAsSeen(save_data::GuildCheckNotificationBase& list, List<int64_t>& known, const List<int64_t>& shown);
// Invitations that the player sends himself are no news to him.
void MarkAsInvited(const List<int64_t>& uMasterIds);

// News on the board and in the description of the player's own guild. For other guilds these are always false.
bool HasNewBoard(const GuildData& guild);
bool HasNewInformation(const GuildData& guild);
void MarkBoardAsSeen(const GuildData& guild);
void MarkInformationAsSeen(const GuildData& guild);

}  // namespace engine_core::common_data
