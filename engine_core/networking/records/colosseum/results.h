#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleChangeResultSnapshot {
    int64_t ranking = 0;
    int64_t score = 0;
    int64_t bonusRate = 0;
    int64_t scorePlanned = 0;
};
RECORD(BattleChangeResultSnapshot, ranking, score, bonusRate, scorePlanned)

struct BattleChangeResultPlayer {
    BattleChangeResultSnapshot before;
    BattleChangeResultSnapshot after;
};
RECORD(BattleChangeResultPlayer, before, after)

struct BattleChangeResultBase {
    BattleChangeResultPlayer player;
    BattleChangeResultPlayer opponent;
};
RECORD(BattleChangeResultBase, player, opponent)

struct BattleChangeResultScorePlanedDetail {
    int64_t scoreBase = 0;
    int64_t intervalMinutes = 0;
    int64_t defenseCount = 0;
    int64_t timeBonus = 0;
    int64_t defenseBonus = 0;
    int64_t turnBonus = 0;
    int64_t scorePlaned = 0;
    int64_t bonusRate = 0;
    List<int64_t> scoreList;
    List<int64_t> turnRangeList;
    bool isFuture = false;
};
RECORD(BattleChangeResultScorePlanedDetail, scoreBase, intervalMinutes, defenseCount, timeBonus, defenseBonus,
       turnBonus, scorePlaned, bonusRate, scoreList, turnRangeList, isFuture)

}  // namespace engine_core::networking
