/*
 * Holds the standings and match history of a group league. The board is a table of rows and cells,
 * and the board info adds today's matches, the status of both sides and the shift matches. The
 * history is a second tree: an info record lists matches, each with cumulative totals, line-ups
 * and attack logs. Both trees use the same group status record, and the attack logs come from the
 * flag-defense records.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/players.h"
#include "engine_core/networking/records/battle/results.h"
#include "engine_core/networking/records/colosseum/seasons.h"
#include "engine_core/networking/records/flag_defense/field.h"
#include "platform/record.h"

namespace engine_core::networking {

struct GroupLeagueMatchBoardCell {
    // Rows and cells both carry a groupIndex. Search by this value and not by list position, since
    // nothing here guarantees the order or that each row has a cell for every group.
    int64_t groupIndex = 0;
    int64_t result = 0;
    // Starts at 0, so a cell that was not filled in has match id 0 and result 0.
    int64_t inGameMatchId = 0;
};
RECORD(GroupLeagueMatchBoardCell, groupIndex, result, inGameMatchId)

struct GroupLeagueMatchBoardRow {
    int64_t groupIndex = 0;
    int64_t gradeNumber = 0;
    int64_t sColosseumGroupStatusId = 0;
    std::string name;
    int64_t mGuildEmblemId = 0;
    int64_t groupType = 0;
    int64_t groupId = 0;
    List<GroupLeagueMatchBoardCell> cellList;
    int64_t winCount = 0;
    int64_t score = 0;
};
RECORD(GroupLeagueMatchBoardRow, groupIndex, gradeNumber, sColosseumGroupStatusId, name, mGuildEmblemId, groupType,
       groupId, cellList, winCount, score)

struct GroupLeagueMatchTodayMatch {
    int64_t sColosseumGroupStatusId = 0;
    std::string name;
    // Plain text, not a ServerDate, so it has none of that type's handling of a missing date, and
    // comparing it with a time needs parsing.
    std::string date;
    int64_t mGuildEmblemId = 0;
    int64_t groupType = 0;
    int64_t groupId = 0;
    int64_t matchingType = 0;
    int64_t inGameMatchId = 0;
    int64_t result = 0;
    // A second result beside the first. The record doesn't say which one wins, so the reader has
    // to choose.
    int64_t resultQuick = 0;
};
RECORD(GroupLeagueMatchTodayMatch, sColosseumGroupStatusId, name, date, mGuildEmblemId, groupType, groupId,
       matchingType, inGameMatchId, result, resultQuick)

struct GroupLeagueMatchGroupStatusDetail {
    int64_t sColosseumGroupStatusId = 0;
    std::string name;
    int64_t mGuildEmblemId = 0;
    int64_t groupType = 0;
    int64_t groupId = 0;
    int64_t winCount = 0;
    int64_t loseCount = 0;
    int64_t drawCount = 0;
    // A second set of counts, not included in the first by any code here. Adding or comparing
    // across the two sets is up to the caller.
    int64_t winCountSub = 0;
    int64_t loseCountSub = 0;
    int64_t drawCountSub = 0;
    // Points are stored as two totals and the difference isn't: 12 got and 7 lost would have to be
    // subtracted by the reader to show +5.
    int64_t pointGet = 0;
    int64_t pointLost = 0;
    int64_t score = 0;
    int64_t ranking = 0;
};
RECORD(GroupLeagueMatchGroupStatusDetail, sColosseumGroupStatusId, name, mGuildEmblemId, groupType, groupId, winCount,
       loseCount, drawCount, winCountSub, loseCountSub, drawCountSub, pointGet, pointLost, score, ranking)

struct GroupLeagueMatchBoardInfo {
    List<GroupLeagueMatchBoardRow> rowList;
    // Exists both as a single match and as a list. The single one is held by value, so on a day
    // without a match it is still there, with default ids of 0 and empty texts.
    GroupLeagueMatchTodayMatch todayMatch;
    List<GroupLeagueMatchTodayMatch> todayMatchList;
    // Self and opponent are separate objects from the entries of the list below. Changing one of
    // them does not change the list.
    GroupLeagueMatchGroupStatusDetail groupStatusDetailSelf;
    GroupLeagueMatchGroupStatusDetail groupStatusDetailOpponent;
    List<GroupLeagueMatchGroupStatusDetail> groupStatusDetailList;
    // As with todayMatch, a single record and a list stand side by side, and the single one exists
    // even if it was never filled in.
    ColosseumShiftMatchInfo shiftMatchInfo;
    List<ColosseumShiftMatchInfo> shiftMatchInfoList;
    bool isFinishMatchingGradeShiftMatch = false;
    bool isForcePromotedWithoutShiftMatch = false;
    PlayerGameliftOptionSetting battleGameliftSetting;
};
RECORD(GroupLeagueMatchBoardInfo, rowList, todayMatch, todayMatchList, groupStatusDetailSelf, groupStatusDetailOpponent,
       groupStatusDetailList, shiftMatchInfo, shiftMatchInfoList, isFinishMatchingGradeShiftMatch,
       isForcePromotedWithoutShiftMatch, battleGameliftSetting)

struct ResultDetailResultDetailArgs {
    // A record around a single list, which lets the history below hold one for each side.
    List<int64_t> occupiedSpotIdList;
};
RECORD(ResultDetailResultDetailArgs, occupiedSpotIdList)

struct GroupLeagueMatchMatchHistoryCumulative {
    // Totals kept apart from the values of the match itself, which repeat some names such as
    // winCount. Take care which of the two is read.
    int64_t pointGet = 0;
    int64_t pointLost = 0;
    int64_t score = 0;
    int64_t scoreOpponent = 0;
    int64_t winCount = 0;
    int64_t loseCount = 0;
    int64_t drawCount = 0;
};
RECORD(GroupLeagueMatchMatchHistoryCumulative, pointGet, pointLost, score, scoreOpponent, winCount, loseCount,
       drawCount)

struct GroupLeagueMatchMatchHistoryLineup {
    int64_t lineupId = 0;
    int64_t roundNumber = 0;
    int64_t pointGet = 0;
    int64_t pointLost = 0;
    List<BattleV2HighlightLog> highlightLogList;
};
RECORD(GroupLeagueMatchMatchHistoryLineup, lineupId, roundNumber, pointGet, pointLost, highlightLogList)

struct GroupLeagueMatchMatchHistory {
    int64_t dayNumber = 0;
    int64_t matchType = 0;
    int64_t result = 0;
    int64_t winCount = 0;
    int64_t loseCount = 0;
    int64_t drawCount = 0;
    int64_t winningPoint = 0;
    int64_t winningPointOpponent = 0;
    int64_t scoreSingle = 0;
    std::string opponentName;
    int64_t opponentMGuildEmblemId = 0;
    int64_t groupType = 0;
    int64_t groupId = 0;
    ResultDetailResultDetailArgs resultDetailArgs;
    ResultDetailResultDetailArgs resultDetailArgsOpponent;
    // Text, not a date type, so it can't be compared with other times as it stands.
    std::string battleStartAtSub;
    int64_t inGameMatchId = 0;
    GroupLeagueMatchMatchHistoryCumulative cumulative;
    List<GroupLeagueMatchMatchHistoryLineup> matchHistoryLineupList;
    // Reuses the log of the flag-defense battle, which is why this header includes field.h.
    List<GuildBattleFlagDefenseAttackLog> attackLogList;
};
RECORD(GroupLeagueMatchMatchHistory, dayNumber, matchType, result, winCount, loseCount, drawCount, winningPoint,
       winningPointOpponent, scoreSingle, opponentName, opponentMGuildEmblemId, groupType, groupId, resultDetailArgs,
       resultDetailArgsOpponent, battleStartAtSub, inGameMatchId, cumulative, matchHistoryLineupList, attackLogList)

struct GroupLeagueMatchMatchHistoryInfo {
    List<GroupLeagueMatchMatchHistory> matchHistoryList;
    // Only the own side's status is here; the opponent appears just as name, emblem and group
    // fields in each match.
    GroupLeagueMatchGroupStatusDetail groupStatusDetailSelf;
};
RECORD(GroupLeagueMatchMatchHistoryInfo, matchHistoryList, groupStatusDetailSelf)

}  // namespace engine_core::networking
