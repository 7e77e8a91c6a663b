/*
 * Declares the records for the hunt calls, which cover reading state, starting, continuing,
 * cancelling and finishing a hunt, and choosing a prize. The stepwise route uses start and then
 * finish or cancel, while startAndFinish and startAndFinishBulk put both ends into one call.
 * HuntUserPending links them: getData, start, cancel, choicePrize, finish and both combined calls
 * return it, so a client can replace its held copy after each one. The other calls leave it out of
 * their replies.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/ad_rewards.h"
#include "engine_core/networking/records/battle/result_detail.h"
#include "engine_core/networking/records/events/hunts.h"
#include "engine_core/networking/records/prizes.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::networking {

struct HuntCancelAPIPost : AppAPIPostBase {
    // The request names no timetable or enemy, only a score. The timetable id comes back in the
    // reply instead.
    int64_t score = 0;
};
RECORD_DERIVED(HuntCancelAPIPost, AppAPIPostBase, score)
struct HuntCancelAPIResponse : AppAPIResponseBase {
    HuntUserPending huntPending;
    int64_t dailyPlayCount = 0;
    int64_t mHuntTimetableId = 0;
};
RECORD_DERIVED(HuntCancelAPIResponse, AppAPIResponseBase, huntPending, dailyPlayCount, mHuntTimetableId)
ENDPOINT(HuntCancel, "hunt/cancel")

struct HuntChoicePrizeAPIPost : AppAPIPostBase {
    // Only the number of the choice is sent, with no hunt or prize id beside it. The reply returns
    // huntPending along with the prizes, so the pending state can be updated at the same time.
    int64_t choiceNumber = 0;
};
RECORD_DERIVED(HuntChoicePrizeAPIPost, AppAPIPostBase, choiceNumber)
struct HuntChoicePrizeAPIResponse : AppAPIResponseBase {
    List<HuntPrizeSet> prizeSetList;
    // Corrections travel in a list of their own beside prizeSetList. The same pair appears in the
    // finish, startAndFinish and startAndFinishBulk replies, so one handler can serve them all.
    List<HuntPrizeCorrection> prizeCorrectionList;
    HuntUserPending huntPending;
};
RECORD_DERIVED(HuntChoicePrizeAPIResponse, AppAPIResponseBase, prizeSetList, prizeCorrectionList, huntPending)
ENDPOINT(HuntChoicePrize, "hunt/choicePrize")

struct HuntContinueAPIPost : AppAPIPostBase {
    AdRewardAdRewardInfo adRewardInfo;
};
RECORD_DERIVED(HuntContinueAPIPost, AppAPIPostBase, adRewardInfo)
struct HuntContinueAPIResponse : AppAPIResponseBase {
    // The request carries no count, so the caller takes the number from this reply and does not
    // send its own.
    int64_t continueCount = 0;
};
RECORD_DERIVED(HuntContinueAPIResponse, AppAPIResponseBase, continueCount)
ENDPOINT(HuntContinue, "hunt/continue")

struct HuntFinishAPIPost : AppAPIPostBase {
    // A plain integer, with the details held in the separate resultDetail record. It starts at 0,
    // so a forgotten assignment is still sent as a value and cannot be told from a deliberate 0.
    int64_t battleResult = 0;
    BattleV2ResultDetail resultDetail;
    int64_t score = 0;
};
RECORD_DERIVED(HuntFinishAPIPost, AppAPIPostBase, battleResult, resultDetail, score)
struct HuntFinishAPIResponse : AppAPIResponseBase {
    List<HuntPrizeSet> prizeSetList;
    List<HuntPrizeCorrection> prizeCorrectionList;
    // Of the hunt replies here, only this one has battle prizes in a list apart from prizeSetList.
    // Code shared with startAndFinish must not expect it there.
    List<PrizeJsonWrap> battlePrizeJsonList;
    HuntUserPending huntPending;
    HuntEnemyHistory enemyHistory;
    // The finish request sends neither id, so the enemy and timetable that the result belongs to
    // are read from the reply.
    int64_t mHuntEnemyId = 0;
    int64_t dailyPlayCount = 0;
    int64_t mHuntTimetableId = 0;
};
RECORD_DERIVED(HuntFinishAPIResponse, AppAPIResponseBase, prizeSetList, prizeCorrectionList, battlePrizeJsonList,
               huntPending, enemyHistory, mHuntEnemyId, dailyPlayCount, mHuntTimetableId)
ENDPOINT(HuntFinish, "hunt/finish")

struct HuntFinishProgressMissionAPIPost : AppAPIPostBase {
    // Each element is a WrapperIntList record and not a bare nested List, so callers must build
    // the wrapper for each entry.
    List<WrapperIntList> ingameActionList;
    // Unlike the finish request, this one names the hunt, enemy and timetable itself. All three
    // start at 0 and must be filled in by the caller.
    int64_t mHuntId = 0;
    int64_t mHuntEnemyId = 0;
    int64_t mHuntTimetableId = 0;
    bool isCleared = false;
};
RECORD_DERIVED(HuntFinishProgressMissionAPIPost, AppAPIPostBase, ingameActionList, mHuntId, mHuntEnemyId,
               mHuntTimetableId, isCleared)
struct HuntFinishProgressMissionAPIResponse : AppAPIResponseBase {
    HuntEnemyHistory enemyHistory;
};
RECORD_DERIVED(HuntFinishProgressMissionAPIResponse, AppAPIResponseBase, enemyHistory)
ENDPOINT(HuntFinishProgressMission, "hunt/finishProgressMission")

struct HuntGetDataAPIPost : AppAPIPostBase {};
// Nothing to fill in: the request type still exists so that this call has the same Post and
// Response pair as the others.
RECORD_DERIVED(HuntGetDataAPIPost, AppAPIPostBase)
struct HuntGetDataAPIResponse : AppAPIResponseBase {
    HuntUserPending huntPending;
    List<HuntResultStatus> huntResultList;

    // Searches huntResultList, so it only knows about results that came with this reply. The
    // parameter has the same name as the field it is compared with; the definition tells them
    // apart by writing the field as a pointer to member.
    const HuntResultStatus* GetHuntResultStatus(int64_t mHuntTimetableId) const;  // null if there is none
};
RECORD_DERIVED(HuntGetDataAPIResponse, AppAPIResponseBase, huntPending, huntResultList)
ENDPOINT(HuntGetData, "hunt/getData")

struct HuntGetEnemyHistoryListAPIPost : AppAPIPostBase {
    // Several timetables can be asked for in one call. The reply is one flat list, not grouped by
    // requested id, so do not assume that it has one entry per id.
    List<int64_t> mHuntTimetableIdList;
};
RECORD_DERIVED(HuntGetEnemyHistoryListAPIPost, AppAPIPostBase, mHuntTimetableIdList)
struct HuntGetEnemyHistoryListAPIResponse : AppAPIResponseBase {
    List<HuntEnemyHistory> list;
};
RECORD_DERIVED(HuntGetEnemyHistoryListAPIResponse, AppAPIResponseBase, list)
ENDPOINT(HuntGetEnemyHistoryList, "hunt/getEnemyHistoryList")

struct HuntGetTimetableDetailAPIPost : AppAPIPostBase {
    int64_t mHuntTimetableId = 0;
};
RECORD_DERIVED(HuntGetTimetableDetailAPIPost, AppAPIPostBase, mHuntTimetableId)
struct HuntGetTimetableDetailAPIResponse : AppAPIResponseBase {
    // A list of enemy ids but a single enemyHistory: this reply has one history record however
    // many enemies the list names.
    List<int64_t> mHuntEnemyIdList;
    HuntEnemyHistory enemyHistory;
    // The integer 0 converts to 0.0f. A default-constructed reply therefore has a factor of zero,
    // and multiplying by it gives zero, not an unchanged value.
    float startAndFinishBulkFactor = 0;
};
RECORD_DERIVED(HuntGetTimetableDetailAPIResponse, AppAPIResponseBase, mHuntEnemyIdList, enemyHistory,
               startAndFinishBulkFactor)
ENDPOINT(HuntGetTimetableDetail, "hunt/getTimetableDetail")

struct HuntStartAPIPost : AppAPIPostBase {
    int64_t mHuntTimetableId = 0;
    int64_t mHuntEnemyId = 0;
    int64_t deckOptionValue = 0;
    // False by default, so a caller that wants a mock attack must say so explicitly. The finish
    // and cancel requests have no matching flag of their own.
    bool isMockAttack = false;
};
RECORD_DERIVED(HuntStartAPIPost, AppAPIPostBase, mHuntTimetableId, mHuntEnemyId, deckOptionValue, isMockAttack)
struct HuntStartAPIResponse : AppAPIResponseBase {
    HuntUserPending huntPending;
};
RECORD_DERIVED(HuntStartAPIResponse, AppAPIResponseBase, huntPending)
ENDPOINT(HuntStart, "hunt/start")

struct HuntStartAndFinishAPIPost : AppAPIPostBase {
    // Sends no score, battle result or result detail, in contrast to the start and finish pair,
    // where the client supplies them at the end.
    int64_t mHuntTimetableId = 0;
    int64_t mHuntEnemyId = 0;
};
RECORD_DERIVED(HuntStartAndFinishAPIPost, AppAPIPostBase, mHuntTimetableId, mHuntEnemyId)
struct HuntStartAndFinishAPIResponse : AppAPIResponseBase {
    // Matches the finish reply field for field apart from battlePrizeJsonList, which is left out
    // here.
    List<HuntPrizeSet> prizeSetList;
    List<HuntPrizeCorrection> prizeCorrectionList;
    HuntUserPending huntPending;
    HuntEnemyHistory enemyHistory;
    int64_t mHuntEnemyId = 0;
    int64_t dailyPlayCount = 0;
    int64_t mHuntTimetableId = 0;
};
RECORD_DERIVED(HuntStartAndFinishAPIResponse, AppAPIResponseBase, prizeSetList, prizeCorrectionList, huntPending,
               enemyHistory, mHuntEnemyId, dailyPlayCount, mHuntTimetableId)
ENDPOINT(HuntStartAndFinish, "hunt/startAndFinish")

struct HuntStartAndFinishBulkAPIPost : AppAPIPostBase {
    int64_t mHuntTimetableId = 0;
    int64_t mHuntEnemyId = 0;
    // Starts at 0, so a caller must set it along with the ids; a request left at its defaults
    // carries a volume of zero.
    int64_t bulkVolume = 0;
    // A second enemy id next to mHuntEnemyId. The single startAndFinish request has no
    // counterpart, so code moving from one call to the other must supply it.
    int64_t mHuntEnemyIdEnd = 0;
    int64_t deckOptionValue = 0;
    int64_t mStaminaCureId = 0;
    int64_t staminaCureValue = 0;
};
RECORD_DERIVED(HuntStartAndFinishBulkAPIPost, AppAPIPostBase, mHuntTimetableId, mHuntEnemyId, bulkVolume,
               mHuntEnemyIdEnd, deckOptionValue, mStaminaCureId, staminaCureValue)
struct HuntStartAndFinishBulkAPIResponse : AppAPIResponseBase {
    List<HuntPrizeSet> prizeSetList;
    List<HuntPrizeCorrection> prizeCorrectionList;
    HuntUserPending huntPending;
    HuntEnemyHistory enemyHistory;
    // Takes the place of the single mHuntEnemyId in the startAndFinish reply, as a bulk run can
    // report more than one enemy. The reply still has just one enemyHistory.
    List<int64_t> mHuntEnemyIdList;
    int64_t dailyPlayCount = 0;
    int64_t mHuntTimetableId = 0;
};
RECORD_DERIVED(HuntStartAndFinishBulkAPIResponse, AppAPIResponseBase, prizeSetList, prizeCorrectionList, huntPending,
               enemyHistory, mHuntEnemyIdList, dailyPlayCount, mHuntTimetableId)
ENDPOINT(HuntStartAndFinishBulk, "hunt/startAndFinishBulk")

}  // namespace engine_core::networking
