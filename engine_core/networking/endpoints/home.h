/*
 * Declares the single home/getData call, whose reply gathers the state of many separate features:
 * news, gifts, chat, guild, gacha, missions, training and colosseum. The request holds one number,
 * and the reply's counters, dates, flags and lists come back together, so one call can fill them
 * all. Plain numbers and flags start at 0 or false, which means a default-constructed reply looks
 * the same as one with nothing to report.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/colosseum/seasons.h"
#include "engine_core/networking/records/community/guilds.h"
#include "engine_core/networking/records/home.h"
#include "engine_core/networking/records/missions.h"
#include "engine_core/networking/records/training/automatic_pending.h"
#include "framework/core/server_date.h"

namespace engine_core::networking {

struct HomeGetDataAPIPost : AppAPIPostBase {
    // An int64_t and not a bool, although the name reads like a switch. It is 0 unless the caller
    // sets it.
    int64_t ignoreUpdate = 0;
};
RECORD_DERIVED(HomeGetDataAPIPost, AppAPIPostBase, ignoreUpdate)
struct HomeGetDataAPIResponse : AppAPIResponseBase {
    int64_t gMasterId = 0;
    List<GuildBattleMatchingPeriod> guildBattleMatchingPeriodList;
    List<LoginStampReceiveResult> loginStampReceiveResultList;
    std::string newsArticleForcedDisplayTarget;
    // The start and end dates are separate members beside the target string, so the three must be
    // read together.
    ServerDate newsArticleForcedDisplayStartAt;
    ServerDate newsArticleForcedDisplayEndAt;
    List<NewsBanner> newsBannerList;
    List<NewsPopup> newsPopupList;
    int64_t unreceivedGiftCount = 0;
    int64_t unreceivedGiftLockedCount = 0;
    ServerDate newestGiftLockedAt;
    int64_t unopenedGiftBoxCount = 0;
    int64_t finishedMissionCount = 0;
    int64_t todayYelledCount = 0;
    int64_t unViewedYellCount = 0;
    int64_t unViewedGuildChatCount = 0;
    int64_t unViewedChatCount = 0;
    int64_t latestTagChatId = 0;
    int64_t unViewedGuildInfoCount = 0;
    ServerDate newestGuildInvitationDate;
    ServerDate newestUserInvitationDate;
    ServerDate newestJoinRequestDate;
    bool hasTrustPrize = false;
    bool hasFreeGacha = false;
    bool hasPendingGacha = false;
    bool hasAdGacha = false;
    List<int64_t> mBillingRewardBonusIdList;
    int64_t freeBillingRewardBonusCount = 0;
    // The only Optional member here, so absence can be told apart from a default value. Check that
    // it is present before reading it.
    Optional<ColosseumHomeData> colosseum;
    MissionCategoryStatus beginnerMissionCategoryStatus;
    List<int64_t> unViewedSystemLockNumberList;
    List<TrainingAutoPendingStatus> trainingAutoPendingStatusList;
    bool isGuildFirstJoin = false;
    int64_t gUnionId = 0;
};
// This long list must be kept in step with the struct by hand. The names follow declaration order,
// so compare the two from top to bottom after an edit.
RECORD_DERIVED(HomeGetDataAPIResponse, AppAPIResponseBase, gMasterId, guildBattleMatchingPeriodList,
               loginStampReceiveResultList, newsArticleForcedDisplayTarget, newsArticleForcedDisplayStartAt,
               newsArticleForcedDisplayEndAt, newsBannerList, newsPopupList, unreceivedGiftCount,
               unreceivedGiftLockedCount, newestGiftLockedAt, unopenedGiftBoxCount, finishedMissionCount,
               todayYelledCount, unViewedYellCount, unViewedGuildChatCount, unViewedChatCount, latestTagChatId,
               unViewedGuildInfoCount, newestGuildInvitationDate, newestUserInvitationDate, newestJoinRequestDate,
               hasTrustPrize, hasFreeGacha, hasPendingGacha, hasAdGacha, mBillingRewardBonusIdList,
               freeBillingRewardBonusCount, colosseum, beginnerMissionCategoryStatus, unViewedSystemLockNumberList,
               trainingAutoPendingStatusList, isGuildFirstJoin, gUnionId)
ENDPOINT(HomeGetData, "home/getData")

}  // namespace engine_core::networking
