/*
 * Describes the colosseum calls: entering and joining seasons, finding opponents, fetching battle
 * data, reporting an attack, and reading rankings, decks and past results. Every request ends with
 * getTurn and every reply ends with a ColosseumScoreBattleTurn, so turn data can be handled in one
 * common place. Requests are keyed by mColosseumEventId, by sColosseumEventId, or by another id
 * such as a history or guild id. The two event ids are distinct values of the same integer type,
 * so the compiler will not notice if one is passed for the other.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/battle/log.h"
#include "engine_core/networking/records/colosseum/decks.h"
#include "engine_core/networking/records/colosseum/opponents.h"
#include "engine_core/networking/records/colosseum/results.h"
#include "engine_core/networking/records/colosseum/seasons.h"
#include "engine_core/networking/records/decks.h"
#include "engine_core/networking/records/group_leagues.h"

namespace engine_core::networking {

struct ColosseumAttackAPIPost : AppAPIPostBase {
    int64_t sColosseumEventId = 0;
    // User type and user id together identify the opponent; ColosseumGetBattleData takes the same
    // pair along with the same event id, so carry all three over unchanged from that call.
    int64_t opponentUserType = 0;
    int64_t opponentUserId = 0;
    // The whole battle log goes out with the request, which means it has to be filled in before
    // the attack is reported.
    BattleV2BattleLog battleLog;
    int64_t opponentRanking = 0;
    // Cost type and cost value form a pair. Each defaults to 0 separately, so setting only one
    // sends a mismatched pair.
    int64_t costTypeForValidation = 0;
    int64_t costValueForValidation = 0;
    // An int64_t that stays 0 unless the caller sets it; none of the requests here turns it on by
    // default.
    int64_t getTurn = 0;
};
// The macro sees only the names passed to it. A member added to the struct but not listed here
// would be unknown to whatever the macro generates.
RECORD_DERIVED(ColosseumAttackAPIPost, AppAPIPostBase, sColosseumEventId, opponentUserType, opponentUserId, battleLog,
               opponentRanking, costTypeForValidation, costValueForValidation, getTurn)
struct ColosseumAttackAPIResponse : AppAPIResponseBase {
    ColosseumUserSeasonStatus userSeasonStatus;
    // A different type from the ColosseumHistory entries returned by ColosseumGetHistoryList, so
    // the two cannot share one list.
    ColosseumHistoryLite historyLite;
    ColosseumDailyStatus dailyStatus;
    BattleChangeResultBase battleChangeResult;
    // Uses the same DeckBase type as the general deck calls, so a cached deck list can be updated
    // from an attack reply.
    List<DeckBase> deckList;
    // Not an Optional: the member exists even when the reply brought no turn data, so its presence
    // alone proves nothing.
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumAttackAPIResponse, AppAPIResponseBase, userSeasonStatus, historyLite, dailyStatus,
               battleChangeResult, deckList, scoreBattleTurn)
ENDPOINT(ColosseumAttack, "colosseum/attack")

struct ColosseumCancelEntryAPIPost : AppAPIPostBase {
    // Entries are registered and cancelled by mColosseumEventId, whereas joining a season takes
    // sColosseumEventId.
    int64_t mColosseumEventId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumCancelEntryAPIPost, AppAPIPostBase, mColosseumEventId, getTurn)
struct ColosseumCancelEntryAPIResponse : AppAPIResponseBase {
    // Same field and type as in the ColosseumRegisterEntry reply, so both calls can update the
    // entry state through one path.
    List<int64_t> entryMColosseumEventIdList;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumCancelEntryAPIResponse, AppAPIResponseBase, entryMColosseumEventIdList, scoreBattleTurn)
ENDPOINT(ColosseumCancelEntry, "colosseum/cancelEntry")

struct ColosseumGetBattleDataAPIPost : AppAPIPostBase {
    // The opponent pair comes before the event id here, while the attack request puts the event id
    // first. All are int64_t, so a positional initialiser copied from one to the other would
    // compile with the values in the wrong fields.
    int64_t opponentUserType = 0;
    int64_t opponentUserId = 0;
    int64_t sColosseumEventId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetBattleDataAPIPost, AppAPIPostBase, opponentUserType, opponentUserId, sColosseumEventId,
               getTurn)
struct ColosseumGetBattleDataAPIResponse : AppAPIResponseBase {
    // Holds the battle input for the client; the outcome goes back separately as the battleLog of
    // ColosseumAttack.
    BattleV2ClientData clientData;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetBattleDataAPIResponse, AppAPIResponseBase, clientData, scoreBattleTurn)
ENDPOINT(ColosseumGetBattleData, "colosseum/getBattleData")

struct ColosseumGetDeckAPIPost : AppAPIPostBase {
    int64_t sColosseumEventId = 0;
    // Here the user id precedes the user type, the reverse of the opponentUserType and
    // opponentUserId order used for battles. Assign by name to avoid swapping them.
    int64_t targetUMasterId = 0;
    int64_t userType = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetDeckAPIPost, AppAPIPostBase, sColosseumEventId, targetUMasterId, userType, getTurn)
struct ColosseumGetDeckAPIResponse : AppAPIResponseBase {
    // ColosseumGetHistoryDeck returns this same type, so current and past decks can share display
    // code.
    ColosseumDeck deck;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetDeckAPIResponse, AppAPIResponseBase, deck, scoreBattleTurn)
ENDPOINT(ColosseumGetDeck, "colosseum/getDeck")

struct ColosseumGetGroupBattleRankingAPIPost : AppAPIPostBase {
    int64_t sColosseumEventId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetGroupBattleRankingAPIPost, AppAPIPostBase, sColosseumEventId, getTurn)
struct ColosseumGetGroupBattleRankingAPIResponse : AppAPIResponseBase {
    // Ranks groups, while ColosseumGetRanking returns ColosseumRankingUser rows; both replies
    // still include the user's own season status.
    List<ColosseumRankingGroup> rankingGroupList;
    ColosseumUserSeasonStatus userSeasonStatus;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetGroupBattleRankingAPIResponse, AppAPIResponseBase, rankingGroupList, userSeasonStatus,
               scoreBattleTurn)
ENDPOINT(ColosseumGetGroupBattleRanking, "colosseum/getGroupBattleRanking")

struct ColosseumGetGroupLeagueBoardAPIPost : AppAPIPostBase {
    int64_t sColosseumEventId = 0;
    // An integer flag that defaults to 0, so a caller wanting the update ignored must set it
    // explicitly.
    int64_t ignoreUpdate = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetGroupLeagueBoardAPIPost, AppAPIPostBase, sColosseumEventId, ignoreUpdate, getTurn)
struct ColosseumGetGroupLeagueBoardAPIResponse : AppAPIResponseBase {
    GroupLeagueMatchBoardInfo boardInfo;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetGroupLeagueBoardAPIResponse, AppAPIResponseBase, boardInfo, scoreBattleTurn)
ENDPOINT(ColosseumGetGroupLeagueBoard, "colosseum/getGroupLeagueBoard")

struct ColosseumGetGroupLeagueMatchHistoryAPIPost : AppAPIPostBase {
    int64_t sColosseumEventId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetGroupLeagueMatchHistoryAPIPost, AppAPIPostBase, sColosseumEventId, getTurn)
struct ColosseumGetGroupLeagueMatchHistoryAPIResponse : AppAPIResponseBase {
    // The history arrives as one info object and not as a list, and the request has no cursor or
    // limit to fetch it in portions.
    GroupLeagueMatchMatchHistoryInfo matchHistoryInfo;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetGroupLeagueMatchHistoryAPIResponse, AppAPIResponseBase, matchHistoryInfo, scoreBattleTurn)
ENDPOINT(ColosseumGetGroupLeagueMatchHistory, "colosseum/getGroupLeagueMatchHistory")

struct ColosseumGetGuildSeasonStatusPastListAPIPost : AppAPIPostBase {
    // This call is keyed by a guild id and has no event id field, unlike the per-user past list,
    // which takes mColosseumEventId.
    int64_t gMasterId = 0;
    // Starts empty. Fill it with the handling types the client wants to name in the request.
    List<int64_t> clientHandlingTypeList;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetGuildSeasonStatusPastListAPIPost, AppAPIPostBase, gMasterId, clientHandlingTypeList, getTurn)
struct ColosseumGetGuildSeasonStatusPastListAPIResponse : AppAPIResponseBase {
    List<ColosseumGroupSeasonHistory> groupSeasonHistoryList;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetGuildSeasonStatusPastListAPIResponse, AppAPIResponseBase, groupSeasonHistoryList,
               scoreBattleTurn)
ENDPOINT(ColosseumGetGuildSeasonStatusPastList, "colosseum/getGuildSeasonStatusPastList")

struct ColosseumGetHistoryDeckAPIPost : AppAPIPostBase {
    // One battle history id is enough to select the deck; no event or user id accompanies it.
    int64_t uColosseumBattleHistoryId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetHistoryDeckAPIPost, AppAPIPostBase, uColosseumBattleHistoryId, getTurn)
struct ColosseumGetHistoryDeckAPIResponse : AppAPIResponseBase {
    ColosseumDeck deck;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetHistoryDeckAPIResponse, AppAPIResponseBase, deck, scoreBattleTurn)
ENDPOINT(ColosseumGetHistoryDeck, "colosseum/getHistoryDeck")

struct ColosseumGetHistoryListAPIPost : AppAPIPostBase {
    // Both event ids are present in this request. Keep them apart, because swapping them still
    // compiles.
    int64_t mColosseumEventId = 0;
    int64_t sColosseumEventId = 0;
    // Paging cursor, 0 when not set. To continue a listing, pass the id at the end of the portion
    // already received.
    int64_t lastId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetHistoryListAPIPost, AppAPIPostBase, mColosseumEventId, sColosseumEventId, lastId, getTurn)
struct ColosseumGetHistoryListAPIResponse : AppAPIResponseBase {
    List<ColosseumHistory> historyList;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetHistoryListAPIResponse, AppAPIResponseBase, historyList, scoreBattleTurn)
ENDPOINT(ColosseumGetHistoryList, "colosseum/getHistoryList")

struct ColosseumGetHomeDataAPIPost : AppAPIPostBase {
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetHomeDataAPIPost, AppAPIPostBase, getTurn)
struct ColosseumGetHomeDataAPIResponse : AppAPIResponseBase {
    // The only Optional in the colosseum replies: test that it holds a value before reading the
    // home data.
    Optional<ColosseumHomeData> colosseum;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetHomeDataAPIResponse, AppAPIResponseBase, colosseum, scoreBattleTurn)
ENDPOINT(ColosseumGetHomeData, "colosseum/getHomeData")

struct ColosseumGetRankingAPIPost : AppAPIPostBase {
    int64_t sColosseumEventId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetRankingAPIPost, AppAPIPostBase, sColosseumEventId, getTurn)
struct ColosseumGetRankingAPIResponse : AppAPIResponseBase {
    // Entries are per user. The caller's own standing is delivered next to the list in
    // userSeasonStatus, so it need not be searched for among the rows.
    List<ColosseumRankingUser> rankingList;
    ColosseumUserSeasonStatus userSeasonStatus;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetRankingAPIResponse, AppAPIResponseBase, rankingList, userSeasonStatus, scoreBattleTurn)
ENDPOINT(ColosseumGetRanking, "colosseum/getRanking")

struct ColosseumGetRecentSeasonInfoAPIPost : AppAPIPostBase {
    // Looks up by mColosseumEventId and returns a season, which helps a caller that does not yet
    // have the season-level id most other calls need.
    int64_t mColosseumEventId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetRecentSeasonInfoAPIPost, AppAPIPostBase, mColosseumEventId, getTurn)
struct ColosseumGetRecentSeasonInfoAPIResponse : AppAPIResponseBase {
    ColosseumSeasonHome season;
    // A plain member, so a default-constructed status and one filled by the server have the same
    // type; check its contents before relying on it.
    ColosseumUserSeasonStatus userSeasonStatus;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetRecentSeasonInfoAPIResponse, AppAPIResponseBase, season, userSeasonStatus, scoreBattleTurn)
ENDPOINT(ColosseumGetRecentSeasonInfo, "colosseum/getRecentSeasonInfo")

struct ColosseumGetScorePlanedDetailAPIPost : AppAPIPostBase {
    int64_t sColosseumEventId = 0;
    // Same target fields in the same order as ColosseumGetDeck, so one selected user can feed both
    // requests.
    int64_t targetUMasterId = 0;
    int64_t userType = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetScorePlanedDetailAPIPost, AppAPIPostBase, sColosseumEventId, targetUMasterId, userType,
               getTurn)
struct ColosseumGetScorePlanedDetailAPIResponse : AppAPIResponseBase {
    ColosseumUserSeasonStatus userSeasonStatus;
    // Declared as one ColosseumScoreBattleTurn and not a List, so read it as a single value. It is
    // separate from scoreBattleTurn below.
    ColosseumScoreBattleTurn scoreBattleTurnList;
    BattleChangeResultScorePlanedDetail scorePlanedDetail;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetScorePlanedDetailAPIResponse, AppAPIResponseBase, userSeasonStatus, scoreBattleTurnList,
               scorePlanedDetail, scoreBattleTurn)
ENDPOINT(ColosseumGetScorePlanedDetail, "colosseum/getScorePlanedDetail")

struct ColosseumGetSeasonStatusAPIPost : AppAPIPostBase {
    int64_t sColosseumEventId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetSeasonStatusAPIPost, AppAPIPostBase, sColosseumEventId, getTurn)
struct ColosseumGetSeasonStatusAPIResponse : AppAPIResponseBase {
    // User status and daily status come back together here and also from joinSeason and attack, so
    // a cache of both can be refreshed by any of these three.
    ColosseumUserSeasonStatus userSeasonStatus;
    ColosseumDailyStatus dailyStatus;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetSeasonStatusAPIResponse, AppAPIResponseBase, userSeasonStatus, dailyStatus, scoreBattleTurn)
ENDPOINT(ColosseumGetSeasonStatus, "colosseum/getSeasonStatus")

struct ColosseumGetTargetListAPIPost : AppAPIPostBase {
    int64_t sColosseumEventId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetTargetListAPIPost, AppAPIPostBase, sColosseumEventId, getTurn)
struct ColosseumGetTargetListAPIResponse : AppAPIResponseBase {
    // The targets come wrapped in one ColosseumTargetData object; the reply has no separate list
    // of opponents.
    ColosseumTargetData targetData;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetTargetListAPIResponse, AppAPIResponseBase, targetData, scoreBattleTurn)
ENDPOINT(ColosseumGetTargetList, "colosseum/getTargetList")

struct ColosseumGetUserSeasonStatusPastListAPIPost : AppAPIPostBase {
    int64_t mColosseumEventId = 0;
    // Cursor for older seasons, 0 when not set. It is a season id, not a position in the list.
    int64_t lastSeasonId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumGetUserSeasonStatusPastListAPIPost, AppAPIPostBase, mColosseumEventId, lastSeasonId, getTurn)
struct ColosseumGetUserSeasonStatusPastListAPIResponse : AppAPIResponseBase {
    // Each element has the type used for the current season status, so past and current seasons
    // can be shown by the same code.
    List<ColosseumUserSeasonStatus> userSeasonStatusList;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumGetUserSeasonStatusPastListAPIResponse, AppAPIResponseBase, userSeasonStatusList,
               scoreBattleTurn)
ENDPOINT(ColosseumGetUserSeasonStatusPastList, "colosseum/getUserSeasonStatusPastList")

struct ColosseumJoinSeasonAPIPost : AppAPIPostBase {
    // Joining acts on one sColosseumEventId, a separate step from registerEntry with its
    // mColosseumEventId.
    int64_t sColosseumEventId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumJoinSeasonAPIPost, AppAPIPostBase, sColosseumEventId, getTurn)
struct ColosseumJoinSeasonAPIResponse : AppAPIResponseBase {
    // Returns the fresh season and daily status, so no getSeasonStatus call is needed right after
    // joining.
    ColosseumUserSeasonStatus userSeasonStatus;
    ColosseumDailyStatus dailyStatus;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumJoinSeasonAPIResponse, AppAPIResponseBase, userSeasonStatus, dailyStatus, scoreBattleTurn)
ENDPOINT(ColosseumJoinSeason, "colosseum/joinSeason")

struct ColosseumReadFinishedAPIPost : AppAPIPostBase {
    int64_t sColosseumEventId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumReadFinishedAPIPost, AppAPIPostBase, sColosseumEventId, getTurn)
struct ColosseumReadFinishedAPIResponse : AppAPIResponseBase {
    // Apart from the base response only turn data comes back, so the caller has to track which
    // season it marked as read.
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumReadFinishedAPIResponse, AppAPIResponseBase, scoreBattleTurn)
ENDPOINT(ColosseumReadFinished, "colosseum/readFinished")

struct ColosseumReadFinishedListAPIPost : AppAPIPostBase {
    // Batch form of ColosseumReadFinished: several season ids go in one request, and the reply has
    // the same shape as the single form.
    List<int64_t> sColosseumEventIdList;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumReadFinishedListAPIPost, AppAPIPostBase, sColosseumEventIdList, getTurn)
struct ColosseumReadFinishedListAPIResponse : AppAPIResponseBase {
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumReadFinishedListAPIResponse, AppAPIResponseBase, scoreBattleTurn)
ENDPOINT(ColosseumReadFinishedList, "colosseum/readFinishedList")

struct ColosseumRegisterEntryAPIPost : AppAPIPostBase {
    int64_t mColosseumEventId = 0;
    int64_t getTurn = 0;
};
RECORD_DERIVED(ColosseumRegisterEntryAPIPost, AppAPIPostBase, mColosseumEventId, getTurn)
struct ColosseumRegisterEntryAPIResponse : AppAPIResponseBase {
    // A list of event ids and not a plain success mark, so the caller can replace its idea of
    // which events are entered.
    List<int64_t> entryMColosseumEventIdList;
    ColosseumScoreBattleTurn scoreBattleTurn;
};
RECORD_DERIVED(ColosseumRegisterEntryAPIResponse, AppAPIResponseBase, entryMColosseumEventIdList, scoreBattleTurn)
ENDPOINT(ColosseumRegisterEntry, "colosseum/registerEntry")

}  // namespace engine_core::networking
