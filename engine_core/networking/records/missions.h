/*
 * Plain records for the state of daily missions, tied to their category by
 * mDailyMissionCategoryId. A category status carries one mission row by value, while a category
 * contribution carries a list of shares, one entry per user.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct MissionUserAndGuild {
    // User and guild progress sit side by side in one row: passingCount and progressStatus have
    // guild twins, and none is derived from another here.
    int64_t joinType = 0;
    int64_t requireCount = 0;
    int64_t mDailyMissionCategoryId = 0;
    ServerDate startAt;
    int64_t gDailyMissionId = 0;
    int64_t guildPassingCount = 0;
    int64_t guildProgressStatus = 0;
    bool canReceive = false;
    int64_t id = 0;
    int64_t mDailyMissionId = 0;
    int64_t passingCount = 0;
    int64_t progressStatus = 0;
};
RECORD(MissionUserAndGuild, joinType, requireCount, mDailyMissionCategoryId, startAt, gDailyMissionId,
       guildPassingCount, guildProgressStatus, canReceive, id, mDailyMissionId, passingCount, progressStatus)

struct MissionCategoryStatus {
    int64_t mDailyMissionCategoryId = 0;
    int64_t progress = 0;
    // Held by value, so it exists even when nothing was filled in; its ids are then 0 and
    // canReceive is false.
    MissionUserAndGuild targetMission;
};
RECORD(MissionCategoryStatus, mDailyMissionCategoryId, progress, targetMission)

struct MissionUserContribution {
    int64_t uMasterId = 0;
    std::string name;
    int64_t mIconId = 0;
    int64_t contributionValue = 0;
};
RECORD(MissionUserContribution, uMasterId, name, mIconId, contributionValue)

struct MissionCategoryContribution {
    int64_t mDailyMissionCategoryId = 0;
    List<MissionUserContribution> userContributionList;
};
RECORD(MissionCategoryContribution, mDailyMissionCategoryId, userContributionList)

}  // namespace engine_core::networking
