/*
 * Moves a player over exploration maps: a caller reads which maps are open, loads one in detail,
 * then changes it by exploring a position or executing an event. The calls that change a map all
 * answer with DTOMapInfoUpdated, so one update path can serve them. Each post except the one for
 * getInfo names its map, because no current map is implied by the record itself.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/ad_rewards.h"
#include "engine_core/networking/records/events/explorations.h"

namespace engine_core::networking {

struct ExplorationExecuteEventAPIPost : AppAPIPostBase {
    int64_t mExplorationMapId = 0;
    // The event is addressed by object number within the map, not by x and y as in the explore
    // calls.
    int64_t objectNumber = 0;
    bool isTrigger = false;
    int64_t costGroupNumber = 0;
    // Present in each post, even when no ad is involved, as it is a plain member and not an
    // optional one.
    AdRewardAdRewardInfo adRewardInfo;
};
RECORD_DERIVED(ExplorationExecuteEventAPIPost, AppAPIPostBase, mExplorationMapId, objectNumber, isTrigger,
               costGroupNumber, adRewardInfo)
struct ExplorationExecuteEventAPIResponse : AppAPIResponseBase {
    DTOMapInfoUpdated mapInfoUpdated;
};
RECORD_DERIVED(ExplorationExecuteEventAPIResponse, AppAPIResponseBase, mapInfoUpdated)
ENDPOINT(ExplorationExecuteEvent, "exploration/executeEvent")

struct ExplorationExploreAPIPost : AppAPIPostBase {
    int64_t mExplorationMapId = 0;
    int64_t x = 0;
    int64_t y = 0;
};
RECORD_DERIVED(ExplorationExploreAPIPost, AppAPIPostBase, mExplorationMapId, x, y)
struct ExplorationExploreAPIResponse : AppAPIResponseBase {
    DTOMapInfoUpdated mapInfoUpdated;
};
RECORD_DERIVED(ExplorationExploreAPIResponse, AppAPIResponseBase, mapInfoUpdated)
ENDPOINT(ExplorationExplore, "exploration/explore")

struct ExplorationExploreDebugAPIPost : AppAPIPostBase {
    int64_t mExplorationMapId = 0;
    int64_t x = 0;
    int64_t y = 0;
    // The one field that sets this post apart from ExplorationExploreAPIPost; a change to the
    // normal post probably belongs here too.
    int64_t forcedRadiusDebug = 0;
};
RECORD_DERIVED(ExplorationExploreDebugAPIPost, AppAPIPostBase, mExplorationMapId, x, y, forcedRadiusDebug)
struct ExplorationExploreDebugAPIResponse : AppAPIResponseBase {
    DTOMapInfoUpdated mapInfoUpdated;
};
RECORD_DERIVED(ExplorationExploreDebugAPIResponse, AppAPIResponseBase, mapInfoUpdated)
ENDPOINT(ExplorationExploreDebug, "exploration/exploreDebug")

struct ExplorationFullOpenAPIPost : AppAPIPostBase {
    int64_t mExplorationMapId = 0;
};
RECORD_DERIVED(ExplorationFullOpenAPIPost, AppAPIPostBase, mExplorationMapId)
struct ExplorationFullOpenAPIResponse : AppAPIResponseBase {
    DTOMapInfoUpdated mapInfoUpdated;
};
RECORD_DERIVED(ExplorationFullOpenAPIResponse, AppAPIResponseBase, mapInfoUpdated)
ENDPOINT(ExplorationFullOpen, "exploration/fullOpen")

struct ExplorationGetInfoAPIPost : AppAPIPostBase {};
RECORD_DERIVED(ExplorationGetInfoAPIPost, AppAPIPostBase)
struct ExplorationGetInfoAPIResponse : AppAPIResponseBase {
    List<int64_t> mExplorationMapIdListOpened;
    // Stays 0 if no id is filled in, so 0 cannot be told apart from a missing current map.
    int64_t mExplorationMapIdCurrent = 0;
    List<DTOMapOutline> mapOutlineList;
};
RECORD_DERIVED(ExplorationGetInfoAPIResponse, AppAPIResponseBase, mExplorationMapIdListOpened, mExplorationMapIdCurrent,
               mapOutlineList)
ENDPOINT(ExplorationGetInfo, "exploration/getInfo")

struct ExplorationGetMapInfoAPIPost : AppAPIPostBase {
    int64_t mExplorationMapId = 0;
};
RECORD_DERIVED(ExplorationGetMapInfoAPIPost, AppAPIPostBase, mExplorationMapId)
struct ExplorationGetMapInfoAPIResponse : AppAPIResponseBase {
    // A DTOMapDetail, not the DTOMapInfoUpdated of the other map calls, so code written for
    // updates cannot take it directly.
    DTOMapDetail mapInfo;
};
RECORD_DERIVED(ExplorationGetMapInfoAPIResponse, AppAPIResponseBase, mapInfo)
ENDPOINT(ExplorationGetMapInfo, "exploration/getMapInfo")

}  // namespace engine_core::networking
