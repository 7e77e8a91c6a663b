#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/characters/characters.h"
#include "engine_core/networking/records/colosseum/seasons.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct ColosseumRankingUser {
    int64_t id = 0;
    int64_t ranking = 0;
    std::string name;
    int64_t mIconId = 0;
    int64_t userType = 0;
    int64_t uMasterId = 0;
    std::string combatPower;
    CharaV2LeaderIcon leaderIconChara;
    int64_t groupType = 0;
    int64_t groupId = 0;
    std::string groupName;
    int64_t mGuildEmblemId = 0;
    int64_t score = 0;
    int64_t scoreRanking = 0;
    ServerDate rankChangedAt;
    int64_t defenseCount = 0;
};
RECORD(ColosseumRankingUser, id, ranking, name, mIconId, userType, uMasterId, combatPower, leaderIconChara, groupType,
       groupId, groupName, mGuildEmblemId, score, scoreRanking, rankChangedAt, defenseCount)

struct ColosseumRankingGroup {
    int64_t id = 0;
    int64_t rankingChangeType = 0;
    int64_t ranking = 0;
    int64_t scoreRanking = 0;
    std::string name;
    int64_t mGuildEmblemId = 0;
    std::string combatPower;
    int64_t score = 0;
    int64_t groupType = 0;
    int64_t groupId = 0;
    int64_t winCount = 0;
    int64_t winCountSub = 0;
};
RECORD(ColosseumRankingGroup, id, rankingChangeType, ranking, scoreRanking, name, mGuildEmblemId, combatPower, score,
       groupType, groupId, winCount, winCountSub)

struct ColosseumTargetData {
    List<ColosseumRankingUser> targetList;
    ColosseumUserSeasonStatus userSeasonStatus;
};
RECORD(ColosseumTargetData, targetList, userSeasonStatus)

struct ColosseumGroupMinimum {
    int64_t groupType = 0;
    int64_t groupId = 0;
    std::string name;
    int64_t mGuildEmblemId = 0;
};
RECORD(ColosseumGroupMinimum, groupType, groupId, name, mGuildEmblemId)

struct ColosseumHistory {
    int64_t id = 0;
    int64_t sColosseumEventId = 0;
    int64_t opponentUserType = 0;
    int64_t opponentUserId = 0;
    int64_t opponentSColosseumGroupStatusId = 0;
    ColosseumGroupMinimum groupInfo;
    std::string name;
    int64_t mIconId = 0;
    int64_t directionType = 0;
    int64_t result = 0;
    int64_t rankBefore = 0;
    int64_t rankAfter = 0;
    int64_t sColosseumBattleLogId = 0;
    CharaV2LeaderIcon leaderIconChara;
    ServerDate createdAt;
};
RECORD(ColosseumHistory, id, sColosseumEventId, opponentUserType, opponentUserId, opponentSColosseumGroupStatusId,
       groupInfo, name, mIconId, directionType, result, rankBefore, rankAfter, sColosseumBattleLogId, leaderIconChara,
       createdAt)

struct ColosseumHistoryLite {
    int64_t rankBefore = 0;
    int64_t rankAfter = 0;
    int64_t result = 0;
};
RECORD(ColosseumHistoryLite, rankBefore, rankAfter, result)

}  // namespace engine_core::networking
