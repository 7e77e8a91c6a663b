/*
 * Records for matching and for the battle that follows. The Pvp result names a room, its members
 * and a network endpoint. The other matching records use sBattleGameliftMatchingId, which both the
 * info for the battle and its result carry, so a result can be traced to its matching.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/battle/players.h"
#include "engine_core/networking/records/wrappers.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleGameliftPvpMatchingResult {
    int64_t status = 0;
    int64_t battleType = 0;
    int64_t battleEventId = 0;
    int64_t syncFactor = 0;
    int64_t roomId = 0;
    List<WrapperIntList> memberList;
    // ipAddress and dnsName share one port; both are empty by default, and nothing here requires
    // either of them.
    std::string ipAddress;
    int64_t port = 0;
    std::string dnsName;
};
RECORD(BattleGameliftPvpMatchingResult, status, battleType, battleEventId, syncFactor, roomId, memberList, ipAddress,
       port, dnsName)

struct BattleGameliftPvpMatchingMemberStatus {
    int64_t id = 0;
    int64_t uMasterId = 0;
    int64_t battleType = 0;
    ServerDate startDate;
    ServerDate endDate;
    bool canParticipate = false;
};
RECORD(BattleGameliftPvpMatchingMemberStatus, id, uMasterId, battleType, startDate, endDate, canParticipate)

struct BattleGameliftMatchingInfo {
    int64_t sBattleGameliftMatchingId = 0;
    BattleV2ClientData clientData;
    ServerDate battleStartAt;
    // Text kept beside the ServerDate, so changing battleStartAt does not alter it.
    std::string battleStartAtSub;
    ServerDate battleFinishAt;
};
RECORD(BattleGameliftMatchingInfo, sBattleGameliftMatchingId, clientData, battleStartAt, battleStartAtSub,
       battleFinishAt)

struct BattleGameliftMatchingResultArgs {
    int64_t winningPoint = 0;
    List<int64_t> occupiedSpotIdList;
};
RECORD(BattleGameliftMatchingResultArgs, winningPoint, occupiedSpotIdList)

struct BattleGameliftMatchingResult {
    int64_t sBattleGameliftMatchingId = 0;
    int64_t result = 0;
    // Points and occupied spots are kept per entry here, while joined users and used items are
    // stored once for the whole matching.
    List<BattleGameliftMatchingResultArgs> argsList;
    List<int64_t> joinedUMasterIdList;
    List<BattleV2GvgItemUser> usedItemList;
    std::string logData;
};
RECORD(BattleGameliftMatchingResult, sBattleGameliftMatchingId, result, argsList, joinedUMasterIdList, usedItemList,
       logData)

}  // namespace engine_core::networking
