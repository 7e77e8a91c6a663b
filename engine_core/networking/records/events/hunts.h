/*
 * Holds the data of a hunt: a user's pending battle, prizes with their corrections, and the
 * history against enemies. HuntUserPending keeps the battle data and the pre-rolled prizes by
 * value, so both exist even in a default-made record and need no null check. The pending battle,
 * the history and the result status each carry mHuntTimetableId.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/prizes.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::networking {

struct HuntPrizePreRolled {
    List<WrapperIntList> rarityCountList;
    List<WrapperPrizeList> prizeListList;
    List<int64_t> markerNumberList;
};
RECORD(HuntPrizePreRolled, rarityCountList, prizeListList, markerNumberList)

struct HuntUserPending {
    int64_t state = 0;
    int64_t mHuntTimetableId = 0;
    int64_t mHuntEnemyId = 0;
    BattleV2ClientData clientData;
    HuntPrizePreRolled prizePreRolled;
    int64_t continueCount = 0;
};
RECORD(HuntUserPending, state, mHuntTimetableId, mHuntEnemyId, clientData, prizePreRolled, continueCount)

struct HuntPrizeSet {
    int64_t type = 0;
    List<PrizeJsonWrap> prizeJsonList;
};
RECORD(HuntPrizeSet, type, prizeJsonList)

struct HuntPrizeCorrection {
    // Text here but a number in HuntPrizeSet, so the two type fields can't be compared directly.
    std::string type;
    int64_t id = 0;
    int64_t rate = 0;
    int64_t routeType = 0;
};
RECORD(HuntPrizeCorrection, type, id, rate, routeType)

struct HuntEnemyHistory {
    int64_t mHuntTimetableId = 0;
    List<int64_t> mHuntEnemyIdList;
    int64_t progress = 0;
    int64_t ranking = 0;
    List<WrapperIntList> scoreList;
    List<WrapperIntList> challengeList;
};
RECORD(HuntEnemyHistory, mHuntTimetableId, mHuntEnemyIdList, progress, ranking, scoreList, challengeList)

struct HuntResultStatus {
    int64_t mHuntTimetableId = 0;
    int64_t dailyPlayCount = 0;
};
RECORD(HuntResultStatus, mHuntTimetableId, dailyPlayCount)

}  // namespace engine_core::networking
