#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/missions.h"
#include "framework/core/server_date.h"

namespace engine_core::networking {

struct MissionGetContributionListAPIPost : AppAPIPostBase {
    int64_t categoryGroupId = 0;
};
RECORD_DERIVED(MissionGetContributionListAPIPost, AppAPIPostBase, categoryGroupId)
struct MissionGetContributionListAPIResponse : AppAPIResponseBase {
    MissionCategoryContribution contributionSum;
    List<MissionCategoryContribution> categoryContributionList;
};
RECORD_DERIVED(MissionGetContributionListAPIResponse, AppAPIResponseBase, contributionSum, categoryContributionList)
ENDPOINT(MissionGetContributionList, "mission/getContributionList")

struct MissionGetListAPIPost : AppAPIPostBase {
    List<int64_t> mDailyMissionCategoryIdList;
};
RECORD_DERIVED(MissionGetListAPIPost, AppAPIPostBase, mDailyMissionCategoryIdList)
struct MissionGetListAPIResponse : AppAPIResponseBase {
    List<MissionUserAndGuild> missionList;
};
RECORD_DERIVED(MissionGetListAPIResponse, AppAPIResponseBase, missionList)
ENDPOINT(MissionGetList, "mission/getList")

struct MissionGetSuccessCountAPIPost : AppAPIPostBase {
    List<int64_t> mDailyMissionCategoryIdList;
};
RECORD_DERIVED(MissionGetSuccessCountAPIPost, AppAPIPostBase, mDailyMissionCategoryIdList)
struct MissionGetSuccessCountAPIResponse : AppAPIResponseBase {
    int64_t missionSuccessCount = 0;
};
RECORD_DERIVED(MissionGetSuccessCountAPIResponse, AppAPIResponseBase, missionSuccessCount)
ENDPOINT(MissionGetSuccessCount, "mission/getSuccessCount")

struct MissionReceiveAPIPost : AppAPIPostBase {
    int64_t uDailyMissionId = 0;
    int64_t mDailyMissionId = 0;
};
RECORD_DERIVED(MissionReceiveAPIPost, AppAPIPostBase, uDailyMissionId, mDailyMissionId)
struct MissionReceiveAPIResponse : AppAPIResponseBase {
    List<MissionUserAndGuild> missionList;
    int64_t unreceivedGiftLockedCount = 0;
    ServerDate newestGiftLockedAt;
    int64_t unopenedGiftBoxCount = 0;
    MissionCategoryStatus missionCategoryStatus;
};
RECORD_DERIVED(MissionReceiveAPIResponse, AppAPIResponseBase, missionList, unreceivedGiftLockedCount,
               newestGiftLockedAt, unopenedGiftBoxCount, missionCategoryStatus)
ENDPOINT(MissionReceive, "mission/receive")

struct MissionReceiveCategoryAPIPost : AppAPIPostBase {
    int64_t mDailyMissionCategoryId = 0;
};
RECORD_DERIVED(MissionReceiveCategoryAPIPost, AppAPIPostBase, mDailyMissionCategoryId)
struct MissionReceiveCategoryAPIResponse : AppAPIResponseBase {
    List<MissionUserAndGuild> missionList;
    int64_t unreceivedGiftLockedCount = 0;
    ServerDate newestGiftLockedAt;
    int64_t unopenedGiftBoxCount = 0;
};
RECORD_DERIVED(MissionReceiveCategoryAPIResponse, AppAPIResponseBase, missionList, unreceivedGiftLockedCount,
               newestGiftLockedAt, unopenedGiftBoxCount)
ENDPOINT(MissionReceiveCategory, "mission/receiveCategory")

struct MissionReceiveCategoryBulkAPIPost : AppAPIPostBase {
    List<int64_t> mDailyMissionCategoryIdList;
};
RECORD_DERIVED(MissionReceiveCategoryBulkAPIPost, AppAPIPostBase, mDailyMissionCategoryIdList)
struct MissionReceiveCategoryBulkAPIResponse : AppAPIResponseBase {
    List<MissionUserAndGuild> missionList;
    int64_t unreceivedGiftLockedCount = 0;
    ServerDate newestGiftLockedAt;
    int64_t unopenedGiftBoxCount = 0;
};
RECORD_DERIVED(MissionReceiveCategoryBulkAPIResponse, AppAPIResponseBase, missionList, unreceivedGiftLockedCount,
               newestGiftLockedAt, unopenedGiftBoxCount)
ENDPOINT(MissionReceiveCategoryBulk, "mission/receiveCategoryBulk")

struct MissionReceiveIdBulkAPIPost : AppAPIPostBase {
    List<int64_t> uDailyMissionIdList;
};
RECORD_DERIVED(MissionReceiveIdBulkAPIPost, AppAPIPostBase, uDailyMissionIdList)
struct MissionReceiveIdBulkAPIResponse : AppAPIResponseBase {
    List<MissionUserAndGuild> missionList;
    int64_t unreceivedGiftLockedCount = 0;
    ServerDate newestGiftLockedAt;
    int64_t unopenedGiftBoxCount = 0;
};
RECORD_DERIVED(MissionReceiveIdBulkAPIResponse, AppAPIResponseBase, missionList, unreceivedGiftLockedCount,
               newestGiftLockedAt, unopenedGiftBoxCount)
ENDPOINT(MissionReceiveIdBulk, "mission/receiveIdBulk")

}  // namespace engine_core::networking
