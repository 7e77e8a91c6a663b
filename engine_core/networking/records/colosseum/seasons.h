#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/online_battles/matching.h"
#include "engine_core/networking/records/wrappers.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct ColosseumSeasonHome {
    int64_t id = 0;
    int64_t mColosseumEventId = 0;
    ServerDate startAt;
    ServerDate endAt;
};
RECORD(ColosseumSeasonHome, id, mColosseumEventId, startAt, endAt)

struct ColosseumShiftMatchInfo {
    int64_t sColosseumGroupStatusId = 0;
    std::string name;
    int64_t mGuildEmblemId = 0;
    int64_t gradeNumber = 0;
    int64_t result = 0;
    int64_t slotNumber = 0;
};
RECORD(ColosseumShiftMatchInfo, sColosseumGroupStatusId, name, mGuildEmblemId, gradeNumber, result, slotNumber)

struct ColosseumEntryChainInfo {
    bool isChained = false;
};
RECORD(ColosseumEntryChainInfo, isChained)

struct ColosseumGroupSeasonStatus {
    int64_t id = 0;
    int64_t mColosseumEventId = 0;
    int64_t sColosseumEventId = 0;
    int64_t gradeNumber = 0;
    int64_t roomNumber = 0;
    int64_t gradeBefore = 0;
    int64_t gradeAfter = 0;
    int64_t pointBefore = 0;
    int64_t pointAfter = 0;
    int64_t ranking = 0;
    int64_t scoreRanking = 0;
    int64_t score = 0;
    int64_t groupType = 0;
    int64_t groupId = 0;
    std::string name;
    int64_t mGuildEmblemId = 0;
    std::string combatPower;
    ColosseumShiftMatchInfo shiftMatchInfo;
    ColosseumEntryChainInfo entryChainInfo;
};
RECORD(ColosseumGroupSeasonStatus, id, mColosseumEventId, sColosseumEventId, gradeNumber, roomNumber, gradeBefore,
       gradeAfter, pointBefore, pointAfter, ranking, scoreRanking, score, groupType, groupId, name, mGuildEmblemId,
       combatPower, shiftMatchInfo, entryChainInfo)

struct ColosseumUserSeasonStatus {
    int64_t id = 0;
    int64_t uMasterId = 0;
    int64_t sColosseumGroupStatusId = 0;
    int64_t mColosseumEventId = 0;
    int64_t sColosseumEventId = 0;
    ServerDate startAt;
    ServerDate endAt;
    int64_t gradeNumber = 0;
    int64_t roomNumber = 0;
    int64_t gradeAfter = 0;
    int64_t ranking = 0;
    int64_t winCount = 0;
    int64_t loseCount = 0;
    int64_t drawCount = 0;
    int64_t pointGet = 0;
    int64_t pointLost = 0;
    int64_t score = 0;
    int64_t scoreRanking = 0;
    ServerDate rankChangedAt;
    int64_t defenseCount = 0;
    ColosseumGroupSeasonStatus groupSeasonStatus;
    int64_t todayResultQuick = 0;
};
RECORD(ColosseumUserSeasonStatus, id, uMasterId, sColosseumGroupStatusId, mColosseumEventId, sColosseumEventId, startAt,
       endAt, gradeNumber, roomNumber, gradeAfter, ranking, winCount, loseCount, drawCount, pointGet, pointLost, score,
       scoreRanking, rankChangedAt, defenseCount, groupSeasonStatus, todayResultQuick)

struct ColosseumGroupGrade {
    int64_t gMasterId = 0;
    int64_t mColosseumGradeGroupId = 0;
    int64_t gradeNumber = 0;
    int64_t rankPoint = 0;
};
RECORD(ColosseumGroupGrade, gMasterId, mColosseumGradeGroupId, gradeNumber, rankPoint)

struct ColosseumBattleScheduleData {
    std::string date;
    int64_t dayNumber = 0;
    ServerDate deckLockAt;
    ServerDate battleStartAt;
    std::string battleStartAtSub;
    ServerDate battleFinishAt;
    int64_t matchType = 0;
    int64_t mColosseumEventTimetableId = 0;
};
RECORD(ColosseumBattleScheduleData, date, dayNumber, deckLockAt, battleStartAt, battleStartAtSub, battleFinishAt,
       matchType, mColosseumEventTimetableId)

struct ColosseumBattleSchedule {
    int64_t seasonId = 0;
    List<ColosseumBattleScheduleData> scheduleList;
};
RECORD(ColosseumBattleSchedule, seasonId, scheduleList)

struct ColosseumHomeData {
    List<ColosseumSeasonHome> seasonList;
    List<ColosseumUserSeasonStatus> unreadList;
    List<ColosseumUserSeasonStatus> userSeasonStatusList;
    List<ColosseumGroupGrade> groupGradeList;
    List<int64_t> entryMColosseumEventIdList;
    BattleGameliftPvpMatchingResult pending;
    List<ColosseumBattleSchedule> battleScheduleList;
};
RECORD(ColosseumHomeData, seasonList, unreadList, userSeasonStatusList, groupGradeList, entryMColosseumEventIdList,
       pending, battleScheduleList)

struct ColosseumGroupSeasonHistory {
    int64_t id = 0;
    int64_t mColosseumEventId = 0;
    int64_t cycleCount = 0;
    ServerDate startAt;
    ServerDate endAt;
    int64_t scoreRanking = 0;
    int64_t score = 0;
    int64_t gradeBefore = 0;
    int64_t gradeAfter = 0;
    int64_t shiftMatchProgress = 0;
    int64_t entryChainProgress = 0;
};
RECORD(ColosseumGroupSeasonHistory, id, mColosseumEventId, cycleCount, startAt, endAt, scoreRanking, score, gradeBefore,
       gradeAfter, shiftMatchProgress, entryChainProgress)

struct ColosseumDailyStatus {
    std::string date;
    int64_t battleCount = 0;
    int64_t battleCountExtra = 0;
};
RECORD(ColosseumDailyStatus, date, battleCount, battleCountExtra)

struct ColosseumScoreBattleTurn {
    int64_t sColosseumEventId = 0;
    int64_t turnNumber = 0;
    ServerDate startAt;
    ServerDate endAt;
    List<WrapperIntList> bonusRankList;
};
RECORD(ColosseumScoreBattleTurn, sColosseumEventId, turnNumber, startAt, endAt, bonusRankList)

struct ConfColosseum {
    int64_t groupMatchRequireMemberGuild = 0;
    List<WrapperIntList> scoreMatchDefenseDebuffRateList;
    int64_t turnScoreBonusTerm = 0;
};
RECORD(ConfColosseum, groupMatchRequireMemberGuild, scoreMatchDefenseDebuffRateList, turnScoreBonusTerm)

}  // namespace engine_core::networking
