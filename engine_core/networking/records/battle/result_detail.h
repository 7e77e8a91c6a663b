/*
 * Collects the figures of a battle result in one flat record. The six outcome fields from win to
 * noContest each have a twin ending in Sub, and winning points, join counts and arguments are
 * split into left and right.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/json.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleV2ResultDetail {
    int64_t win = 0;
    int64_t lose = 0;
    int64_t draw = 0;
    int64_t byDefaultWin = 0;
    int64_t byDefaultLose = 0;
    int64_t noContest = 0;
    int64_t winSub = 0;
    int64_t loseSub = 0;
    int64_t drawSub = 0;
    int64_t byDefaultWinSub = 0;
    int64_t byDefaultLoseSub = 0;
    int64_t noContestSub = 0;
    int64_t winningPointLeft = 0;
    int64_t winningPointRight = 0;
    int64_t pointGet = 0;
    int64_t pointLost = 0;
    int64_t joinCountLeft = 0;
    int64_t joinCountRight = 0;
    // JsonValue leaves the shape of the arguments open, so a reader has to check the kind of each
    // element before using it.
    List<JsonValue> argsLeft;
    List<JsonValue> argsRight;
    List<int64_t> battleEffectSettingIdList;
};
RECORD(BattleV2ResultDetail, win, lose, draw, byDefaultWin, byDefaultLose, noContest, winSub, loseSub, drawSub,
       byDefaultWinSub, byDefaultLoseSub, noContestSub, winningPointLeft, winningPointRight, pointGet, pointLost,
       joinCountLeft, joinCountRight, argsLeft, argsRight, battleEffectSettingIdList)

}  // namespace engine_core::networking
