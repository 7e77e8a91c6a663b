/*
 * Records for a Pvp battle, from the data that starts it to the registered result and the scores
 * at the finish. roomId is on both the start data and the registered result, so the two can be
 * matched. The finish data has no room id, so whoever holds it must already know the battle.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/wrappers.h"
#include "framework/core/server_date.h"
#include "platform/data/json.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleGameliftPvpBattleData {
    int64_t roomId = 0;
    int64_t battleType = 0;
    ServerDate startAt;
    List<WrapperIntList> memberList;
    List<BattleV2ClientDataSingle> clientDataList;
};
RECORD(BattleGameliftPvpBattleData, roomId, battleType, startAt, memberList, clientDataList)

struct BattleGameliftPvpRegisterDataArgs {
    int64_t totalDamage = 0;
    // Raw JSON values, so this type fixes no layout for a report.
    List<JsonValue> charaReportList;
    int64_t destructionOrbCnt = 0;
    int64_t giveBuffCnt = 0;
    int64_t totalSummonConsumePoint = 0;
    int64_t orbDamageCnt = 0;
};
RECORD(BattleGameliftPvpRegisterDataArgs, totalDamage, charaReportList, destructionOrbCnt, giveBuffCnt,
       totalSummonConsumePoint, orbDamageCnt)

struct BattleGameliftPvpRegisterBattleResult {
    int64_t roomId = 0;
    int64_t result = 0;
    List<BattleGameliftPvpRegisterDataArgs> argsList;
};
RECORD(BattleGameliftPvpRegisterBattleResult, roomId, result, argsList)

struct BattleGameliftPvpFinishBattleResultData {
    int64_t result = 0;
    // Scores are stored before and after, not as a change: a beforeScore of 100 and a score of 112
    // mean a gain of 12.
    int64_t beforeScore = 0;
    int64_t score = 0;
    int64_t enemyBeforeScore = 0;
    int64_t enemyScore = 0;
};
RECORD(BattleGameliftPvpFinishBattleResultData, result, beforeScore, score, enemyBeforeScore, enemyScore)

}  // namespace engine_core::networking
