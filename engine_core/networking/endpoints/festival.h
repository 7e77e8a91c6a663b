/*
 * Handles a player's part in a festival: reading status and prizes, choosing a faction and
 * spending festival items. Each call uses a different kind of id, so the id from one post does not
 * fit another even though all are int64_t.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/training/festivals.h"

namespace engine_core::networking {

struct FestivalGetFestivalDetailAPIPost : AppAPIPostBase {
    int64_t mFestivalTimetableId = 0;
};
RECORD_DERIVED(FestivalGetFestivalDetailAPIPost, AppAPIPostBase, mFestivalTimetableId)
struct FestivalGetFestivalDetailAPIResponse : AppAPIResponseBase {
    FestivalUserStatus userStatus;
};
RECORD_DERIVED(FestivalGetFestivalDetailAPIResponse, AppAPIResponseBase, userStatus)
ENDPOINT(FestivalGetFestivalDetail, "festival/getFestivalDetail")

struct FestivalGetPrizeStatusListAPIPost : AppAPIPostBase {
    // Prizes are looked up by training scenario, whereas the detail call goes by timetable entry.
    int64_t mTrainingScenarioId = 0;
};
RECORD_DERIVED(FestivalGetPrizeStatusListAPIPost, AppAPIPostBase, mTrainingScenarioId)
struct FestivalGetPrizeStatusListAPIResponse : AppAPIResponseBase {
    List<FestivalPrizeStatus> prizeStatusList;
};
RECORD_DERIVED(FestivalGetPrizeStatusListAPIResponse, AppAPIResponseBase, prizeStatusList)
ENDPOINT(FestivalGetPrizeStatusList, "festival/getPrizeStatusList")

struct FestivalSelectFactionAPIPost : AppAPIPostBase {
    int64_t mFactionTagId = 0;
};
RECORD_DERIVED(FestivalSelectFactionAPIPost, AppAPIPostBase, mFactionTagId)
struct FestivalSelectFactionAPIResponse : AppAPIResponseBase {};
// With no fields of its own, this answer does not echo the chosen faction; the caller must
// remember what it sent.
RECORD_DERIVED(FestivalSelectFactionAPIResponse, AppAPIResponseBase)
ENDPOINT(FestivalSelectFaction, "festival/selectFaction")

struct FestivalUseFestivalItemAPIPost : AppAPIPostBase {
    int64_t mFestivalItemId = 0;
    int64_t value = 0;
};
// This call is registered through ENDPOINT_ONCE, unlike the others in the festival group; keep
// that difference when copying a block.
RECORD_DERIVED(FestivalUseFestivalItemAPIPost, AppAPIPostBase, mFestivalItemId, value)
struct FestivalUseFestivalItemAPIResponse : AppAPIResponseBase {
    FestivalEffectStatus effectStatus;
};
RECORD_DERIVED(FestivalUseFestivalItemAPIResponse, AppAPIResponseBase, effectStatus)
ENDPOINT_ONCE(FestivalUseFestivalItem, "festival/useFestivalItem")

}  // namespace engine_core::networking
