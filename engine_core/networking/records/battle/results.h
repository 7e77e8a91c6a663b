/*
 * Carries battle results in two separate shapes. LambdaResult wraps a log, a short summary and a
 * highlight log, while InGameResultData pairs an outcome with facts about the two sides and a log.
 * BattleV2HighlightLog describes one highlight, with scalar fields for the main actor and lists
 * for those involved.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct LambdaSummary {
    int64_t result = 0;
    int64_t pointGet = 0;
    int64_t pointLost = 0;
    // Starts empty beside a result of 0, so a summary that was never filled looks the same as one
    // that reports 0 without a message.
    std::string errorMessage;
};
RECORD(LambdaSummary, result, pointGet, pointLost, errorMessage)

struct LambdaResult {
    // Both logs in this record are single strings, not lists of records such as
    // BattleV2HighlightLog.
    std::string log;
    LambdaSummary summary;
    std::string highlightLog;
};
RECORD(LambdaResult, log, summary, highlightLog)

struct DataResult {
    int64_t battleResult = 0;
    // Both ends are stored instead of the difference: 80 before and 50 after is a drop of 30.
    int64_t playerHealthDegreeBefore = 0;
    int64_t playerHealthDegreeAfter = 0;
    int64_t enemyHealthDegreeBefore = 0;
    int64_t enemyHealthDegreeAfter = 0;
    int64_t winUMasterId = 0;
};
RECORD(DataResult, battleResult, playerHealthDegreeBefore, playerHealthDegreeAfter, enemyHealthDegreeBefore,
       enemyHealthDegreeAfter, winUMasterId)

struct DataInfo {
    int64_t playerUMasterId = 0;
    int64_t enemyUMasterId = 0;
    bool isGuildBoss = false;
    bool isAttackFromPlayerDetached = false;
    bool isAttackOnEnemyBarrier = false;
};
RECORD(DataInfo, playerUMasterId, enemyUMasterId, isGuildBoss, isAttackFromPlayerDetached, isAttackOnEnemyBarrier)

struct InGameResultData {
    DataResult result;
    DataInfo info;
    std::string log;
};
RECORD(InGameResultData, result, info, log)

struct BattleV2HighlightLog {
    bool isLeft = false;
    bool isOurs = false;
    int64_t time = 0;
    int64_t round = 0;
    int64_t mCharaId = 0;
    int64_t mAbilityId = 0;
    int64_t userType = 0;
    int64_t uMasterId = 0;
    std::string userName;
    int64_t actionType = 0;
    // The characters, user types, ids and names of those involved sit in separate lists. Equal
    // lengths are not enforced, so check each size before reading across them with one index.
    List<int64_t> mCharaIdListInvolved;
    List<int64_t> userTypeListInvolved;
    List<int64_t> uMasterIdListInvolved;
    List<std::string> userNameListInvolved;
    List<int64_t> mAbilityIdInvolved;
    List<int64_t> winningPointList;
};
RECORD(BattleV2HighlightLog, isLeft, isOurs, time, round, mCharaId, mAbilityId, userType, uMasterId, userName,
       actionType, mCharaIdListInvolved, userTypeListInvolved, uMasterIdListInvolved, userNameListInvolved,
       mAbilityIdInvolved, winningPointList)

}  // namespace engine_core::networking
