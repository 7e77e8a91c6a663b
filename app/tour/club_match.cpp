/*
 * Asks the server for the player's club, the club's league matches and the details of one match.
 * Each request uses what the replies before it brought.
 */
#include "app/tour/club_match.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/networking/endpoints/battle_reserve_formation.h"
#include "engine_core/networking/endpoints/colosseum.h"
#include "engine_core/networking/endpoints/guild.h"

namespace app {

using namespace engine_core;
using namespace engine_core::networking;

Task<std::shared_ptr<const BattleReserveFormationMatchInfo>> FindClubMatch() {
    auto own = co_await GuildGetGuildAPI::ConnectAsync({}, {});
    // An id of 0 means that the player has no club yet.
    if (own.guild.gMasterId == 0) {
        auto found = co_await GuildSearchGuildAPI::ConnectAsync({.autoEnrollmentFlg = 1, .membersWantedFlg = 1}, {});
        co_await GuildJoinAPI::ConnectAsync({.targetGMasterId = found.guildList.First().gMasterId}, {});
    }
    auto reply = co_await ColosseumGetGroupLeagueMatchHistoryAPI::ConnectAsync({}, {});
    int64_t newest = 0, lively = 0;
    for (const auto& match : reply.matchHistoryInfo.matchHistoryList) {
        const auto& firstHalf = match.matchHistoryLineupList.First();
        // Later entries overwrite earlier ones, so the last fitting match wins. First halves of
        // 2:1, 0:3 and 1:0 in matches 5, 6 and 7 leave newest at 7 and lively at 5, and match 5 is
        // fetched.
        newest = match.inGameMatchId;
        if (firstHalf.pointGet > 0 && firstHalf.pointLost > 0) lively = match.inGameMatchId;
    }
    if (newest == 0) co_return {};
    auto match = co_await BattleReserveFormationGetMatchInfoAPI::ConnectAsync({.id = lively > 0 ? lively : newest}, {});
    co_return std::make_shared<const BattleReserveFormationMatchInfo>(std::move(match.matchInfo));
}

}  // namespace app
