/*
 * Holds festival data as plain records: prizes, points, effects and the user's overall standing.
 * FestivalUserStatus is the widest of them and contains the hunt, mission, effect and prize states
 * by value. Prizes waiting for the end of a training are kept apart in TrainingPrizePending, which
 * the running training owns. No record computes anything, so related numbers such as a total and
 * its change arrive side by side and are not reconciled here.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/prizes.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct FestivalPrizeContentPending {
    int64_t mFestivalPrizeContentId = 0;
    bool isFeatured = false;
    List<PrizeJsonWrap> prizeJson;
    int64_t value = 0;
};
RECORD(FestivalPrizeContentPending, mFestivalPrizeContentId, isFeatured, prizeJson, value)

struct FestivalPrizeAdditionalPoint {
    int64_t mFestivalId = 0;
    int64_t value = 0;
};
RECORD(FestivalPrizeAdditionalPoint, mFestivalId, value)

// Prizes of a festival that the player gets at the end of the training.
struct TrainingPrizePending {
    // TrainingPending::HasPrizeContent() looks at this list alone. Additional points without a
    // prize entry therefore do not count as prize content.
    List<FestivalPrizeContentPending> festivalPrizeContentPendingList;
    List<FestivalPrizeAdditionalPoint> additionalFestivalPointList;
};
RECORD(TrainingPrizePending, festivalPrizeContentPendingList, additionalFestivalPointList)

struct FestivalEffectStatus {
    // Separate from expireAt: the flag is not derived from the date, so neither can be worked out
    // from the other here.
    bool isCausedNow = false;
    int64_t mFestivalId = 0;
    int64_t mFestivalTimetableId = 0;
    int64_t causeType = 0;
    ServerDate expireAt;
    int64_t value = 0;
};
RECORD(FestivalEffectStatus, isCausedNow, mFestivalId, mFestivalTimetableId, causeType, expireAt, value)

struct FestivalHuntTimetableStatus {
    int64_t mHuntTimetableId = 0;
    int64_t nextPointValue = 0;
    int64_t enemyCount = 0;
    int64_t openEnemyCount = 0;
    bool hasNotification = false;
};
RECORD(FestivalHuntTimetableStatus, mHuntTimetableId, nextPointValue, enemyCount, openEnemyCount, hasNotification)

struct FestivalOriginalPoint {
    int64_t factor = 0;
    int64_t value = 0;
};
RECORD(FestivalOriginalPoint, factor, value)

struct FestivalSpecificCharaBonusRate {
    int64_t mCharaId = 0;
    int64_t bonusRate = 0;
};
RECORD(FestivalSpecificCharaBonusRate, mCharaId, bonusRate)

struct FestivalPointProgress {
    int64_t mFestivalId = 0;
    int64_t beforeValue = 0;
    int64_t afterValue = 0;
    // Stored beside both end values and not calculated from them. For 100 before and 130 after one
    // expects 30, but no code here enforces it, so code that builds this record has to fill in all
    // three.
    int64_t valueDelta = 0;
    List<FestivalOriginalPoint> valueDeltaOriginalPointList;
    List<FestivalSpecificCharaBonusRate> specificCharaBonusRateList;
    int64_t effectStatusBonusRate = 0;
};
RECORD(FestivalPointProgress, mFestivalId, beforeValue, afterValue, valueDelta, valueDeltaOriginalPointList,
       specificCharaBonusRateList, effectStatusBonusRate)

struct FestivalPrizeContent {
    int64_t mFestivalPrizeContentId = 0;
    int64_t samePrizeContentId = 0;
    // A flag of its own, so restCount should not be read alone: its 0 is also the default of an
    // entry that was not filled.
    bool isUnlimited = false;
    int64_t maxObtainCount = 0;
    int64_t restCount = 0;
    int64_t festivalPoint = 0;
    List<PrizeJsonWrap> prizeJson;
    bool isFeatured = false;
};
RECORD(FestivalPrizeContent, mFestivalPrizeContentId, samePrizeContentId, isUnlimited, maxObtainCount, restCount,
       festivalPoint, prizeJson, isFeatured)

struct FestivalPrizeMissionStatus {
    int64_t mDailyMissionCategoryId = 0;
    int64_t nextPointValue = 0;
    List<PrizeJsonWrap> nextPrizeList;
    bool hasNotification = false;
};
RECORD(FestivalPrizeMissionStatus, mDailyMissionCategoryId, nextPointValue, nextPrizeList, hasNotification)

struct FestivalPrizeStatus {
    int64_t mFestivalId = 0;
    List<FestivalPrizeContent> festivalPrizeContentList;
    // An ordinary string member that is listed in RECORD with the data, not a shared constant.
    std::string CACHE_KEY_BASE;
};
RECORD(FestivalPrizeStatus, mFestivalId, festivalPrizeContentList, CACHE_KEY_BASE)

struct FestivalUserStatus {
    int64_t uMasterId = 0;
    int64_t mFestivalTimetableId = 0;
    int64_t mFestivalId = 0;
    int64_t pointValue = 0;
    // This and the next three states are held by value and so are never null. An absent state can
    // show itself only through its defaults, for instance an id of 0.
    FestivalHuntTimetableStatus huntTimetableStatus;
    FestivalPrizeMissionStatus prizeMissionStatus;
    FestivalEffectStatus effectStatus;
    FestivalPrizeStatus festivalPrizeStatus;
    // Independent of the hasNotification flags inside the hunt and mission states; setting one of
    // those does not change this one.
    bool hasMissionNotification = false;
};
RECORD(FestivalUserStatus, uMasterId, mFestivalTimetableId, mFestivalId, pointValue, huntTimetableStatus,
       prizeMissionStatus, effectStatus, festivalPrizeStatus, hasMissionNotification)

}  // namespace engine_core::networking
