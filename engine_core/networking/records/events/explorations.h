/*
 * Describes an exploration map in three forms: an outline, the full detail and an update. The
 * detail and the update are built from the same small event, count and circle structs, which come
 * first because the lists name them. Events and counts carry an objectId, so an entry can be
 * matched to its object without relying on its place in a list.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/wrappers.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct DTOMapOutline {
    int64_t mExplorationMapId = 0;
    int64_t completionRate = 0;
    List<WrapperIntList> completionSummary;
};
RECORD(DTOMapOutline, mExplorationMapId, completionRate, completionSummary)

struct DTOExpireEvent {
    int64_t objectId = 0;
    ServerDate expireAt;
};
RECORD(DTOExpireEvent, objectId, expireAt)

struct DTOIntervalEvent {
    int64_t objectId = 0;
    ServerDate unlockAt;
};
RECORD(DTOIntervalEvent, objectId, unlockAt)

struct DTOObjectExecCount {
    int64_t objectId = 0;
    int64_t count = 0;
};
RECORD(DTOObjectExecCount, objectId, count)

struct DTOExploredCircle {
    int64_t x = 0;
    int64_t y = 0;
    int64_t r = 0;
};
RECORD(DTOExploredCircle, x, y, r)

struct DTOMapDetail {
    int64_t mExplorationMapId = 0;
    List<int64_t> objectNumberList;
    List<DTOExpireEvent> expireEventList;
    List<DTOIntervalEvent> intervalEventList;
    List<DTOObjectExecCount> objectNumberExecCountList;
    List<DTOExploredCircle> exploredAreaList;
    int64_t completionRate = 0;
    List<WrapperIntList> treasureCoordinateList;
};
RECORD(DTOMapDetail, mExplorationMapId, objectNumberList, expireEventList, intervalEventList, objectNumberExecCountList,
       exploredAreaList, completionRate, treasureCoordinateList)

struct DTOMapInfoUpdated {
    // Unlike DTOMapDetail, the update has no mExplorationMapId, so its user must already know
    // which map it belongs to.
    List<int64_t> objectNumberList;
    List<int64_t> treasureNumberList;
    List<DTOExpireEvent> expireEventList;
    List<DTOIntervalEvent> intervalEventList;
    List<DTOObjectExecCount> objectNumberExecCountList;
    List<DTOExploredCircle> exploredAreaList;
    // Has the same type as exploredAreaList, so the compiler does not notice when the two are
    // swapped.
    List<DTOExploredCircle> exploredAreaListDeleted;
    int64_t completionRate = 0;
};
RECORD(DTOMapInfoUpdated, objectNumberList, treasureNumberList, expireEventList, intervalEventList,
       objectNumberExecCountList, exploredAreaList, exploredAreaListDeleted, completionRate)

}  // namespace engine_core::networking
