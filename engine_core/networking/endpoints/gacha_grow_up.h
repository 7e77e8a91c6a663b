/*
 * Runs the gacha variant that has saved options and results awaiting a judgement. Options are read
 * and edited per mGachaGrowUpExecutionId, and execute takes the same kind of id, while the
 * complete bonus and probability calls go by mGachaGrowUpId. Execute returns prizes together with
 * pending results, which the judge calls then act on by id. Pending results can also be read again
 * through getInfoList or getPendingList, so they need not be kept from the execute answer.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/ad_rewards.h"
#include "engine_core/networking/records/gacha/grow_up.h"
#include "engine_core/networking/records/gacha/probabilities.h"
#include "engine_core/networking/records/prizes.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::networking {

struct GachaGrowUpEditOptionAPIPost : AppAPIPostBase {
    int64_t mGachaGrowUpExecutionId = 0;
    // Both filter members are lists of integer lists, so the outer position and the inner values
    // each need to be kept when copying or editing them.
    List<WrapperIntList> filterList;
    List<WrapperIntList> groupNumberActiveStateList;
    int64_t bulkCount = 0;
};
RECORD_DERIVED(GachaGrowUpEditOptionAPIPost, AppAPIPostBase, mGachaGrowUpExecutionId, filterList,
               groupNumberActiveStateList, bulkCount)
struct GachaGrowUpEditOptionAPIResponse : AppAPIResponseBase {
    // The same type as in getOption, so the edited option can replace the held one without a
    // second request.
    GachaGrowUpUserOption userOption;
};
RECORD_DERIVED(GachaGrowUpEditOptionAPIResponse, AppAPIResponseBase, userOption)
ENDPOINT(GachaGrowUpEditOption, "gacha-grow-up/editOption")

struct GachaGrowUpExecuteAPIPost : AppAPIPostBase {
    int64_t mGachaGrowUpExecutionId = 0;
    // An int64_t in spite of its yes-or-no name; a bool assigned to it turns into 0 or 1.
    int64_t canApplyOption = 0;
    AdRewardAdRewardInfo adRewardInfo;
    // subCostId and subCostStack describe one cost together, so set or clear them as a pair.
    int64_t subCostId = 0;
    int64_t subCostStack = 0;
};
RECORD_DERIVED(GachaGrowUpExecuteAPIPost, AppAPIPostBase, mGachaGrowUpExecutionId, canApplyOption, adRewardInfo,
               subCostId, subCostStack)
struct GachaGrowUpExecuteAPIResponse : AppAPIResponseBase {
    // A real list here, whereas getInfoList and getPendingList use the same name for a single
    // GachaGrowUpPending.
    List<GachaGrowUpPending> pendingList;
    // Main, additional and complete bonus prizes arrive in three separate lists of one type. Code
    // that shows or counts everything won has to go through all three.
    List<WrapperPrizeList> prizeListListMain;
    List<WrapperPrizeList> prizeListListAddition;
    List<WrapperPrizeList> prizeListListCompleteBonus;
    AdRewardUserStatus uAdReward;
    // The same element type as in getInfoList, so held user info can be refreshed from the execute
    // answer.
    List<GachaGrowUpUserInfo> userInfoList;
};
RECORD_DERIVED(GachaGrowUpExecuteAPIResponse, AppAPIResponseBase, pendingList, prizeListListMain, prizeListListAddition,
               prizeListListCompleteBonus, uAdReward, userInfoList)
ENDPOINT(GachaGrowUpExecute, "gacha-grow-up/execute")

struct GachaGrowUpGetCompleteBonusListAPIPost : AppAPIPostBase {
    int64_t mGachaGrowUpId = 0;
};
RECORD_DERIVED(GachaGrowUpGetCompleteBonusListAPIPost, AppAPIPostBase, mGachaGrowUpId)
struct GachaGrowUpGetCompleteBonusListAPIResponse : AppAPIResponseBase {
    List<PrizeJsonWrap> completeBonusInfo;
};
RECORD_DERIVED(GachaGrowUpGetCompleteBonusListAPIResponse, AppAPIResponseBase, completeBonusInfo)
ENDPOINT(GachaGrowUpGetCompleteBonusList, "gacha-grow-up/getCompleteBonusList")

struct GachaGrowUpGetInfoListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(GachaGrowUpGetInfoListAPIPost, AppAPIPostBase)
struct GachaGrowUpGetInfoListAPIResponse : AppAPIResponseBase {
    List<GachaGrowUpUserInfo> userInfoList;
    // One record, not a list, despite the name; looping over it as in the execute answer does not
    // carry over.
    GachaGrowUpPending pendingList;
};
RECORD_DERIVED(GachaGrowUpGetInfoListAPIResponse, AppAPIResponseBase, userInfoList, pendingList)
ENDPOINT(GachaGrowUpGetInfoList, "gacha-grow-up/getInfoList")

struct GachaGrowUpGetOptionAPIPost : AppAPIPostBase {
    int64_t mGachaGrowUpExecutionId = 0;
};
RECORD_DERIVED(GachaGrowUpGetOptionAPIPost, AppAPIPostBase, mGachaGrowUpExecutionId)
struct GachaGrowUpGetOptionAPIResponse : AppAPIResponseBase {
    GachaGrowUpUserOption userOption;
};
RECORD_DERIVED(GachaGrowUpGetOptionAPIResponse, AppAPIResponseBase, userOption)
ENDPOINT(GachaGrowUpGetOption, "gacha-grow-up/getOption")

struct GachaGrowUpGetPendingListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(GachaGrowUpGetPendingListAPIPost, AppAPIPostBase)
struct GachaGrowUpGetPendingListAPIResponse : AppAPIResponseBase {
    GachaGrowUpPending pendingList;
};
RECORD_DERIVED(GachaGrowUpGetPendingListAPIResponse, AppAPIResponseBase, pendingList)
ENDPOINT(GachaGrowUpGetPendingList, "gacha-grow-up/getPendingList")

struct GachaGrowUpPendingJudgeAPIPost : AppAPIPostBase {
    int64_t id = 0;
    // Picks one entry of the pending result. The multi variant has no index, so its action is not
    // tied to a single entry.
    int64_t index = 0;
    int64_t actionNumber = 0;
};
RECORD_DERIVED(GachaGrowUpPendingJudgeAPIPost, AppAPIPostBase, id, index, actionNumber)
struct GachaGrowUpPendingJudgeAPIResponse : AppAPIResponseBase {
    // Ids that the caller should drop from any armament data it holds, as they are reported as
    // deleted.
    List<int64_t> deletedUArmamentVariableIdList;
    // The pending state after the action; use it in place of the one held before the call, whose
    // entries may no longer match.
    GachaGrowUpPending pendingAfter;
};
RECORD_DERIVED(GachaGrowUpPendingJudgeAPIResponse, AppAPIResponseBase, deletedUArmamentVariableIdList, pendingAfter)
ENDPOINT(GachaGrowUpPendingJudge, "gacha-grow-up/pendingJudge")

struct GachaGrowUpPendingJudgeMultiAPIPost : AppAPIPostBase {
    int64_t id = 0;
    int64_t actionNumber = 0;
};
RECORD_DERIVED(GachaGrowUpPendingJudgeMultiAPIPost, AppAPIPostBase, id, actionNumber)
struct GachaGrowUpPendingJudgeMultiAPIResponse : AppAPIResponseBase {};
// Unlike the single judge, this answer has neither deleted ids nor a pending state, so held data
// must be refreshed by other means.
RECORD_DERIVED(GachaGrowUpPendingJudgeMultiAPIResponse, AppAPIResponseBase)
ENDPOINT(GachaGrowUpPendingJudgeMulti, "gacha-grow-up/pendingJudgeMulti")

struct GachaGrowUpProbabilityAPIPost : AppAPIPostBase {
    int64_t mGachaGrowUpId = 0;
    // Selects which probability table is wanted for the same mGachaGrowUpId, so a cache of answers
    // needs both values in its key.
    int64_t type = 0;
};
RECORD_DERIVED(GachaGrowUpProbabilityAPIPost, AppAPIPostBase, mGachaGrowUpId, type)
struct GachaGrowUpProbabilityAPIResponse : AppAPIResponseBase {
    Qnd5ComponentsSimpleGachaGrowUpProbabilityInfo probabilityInfo;
};
RECORD_DERIVED(GachaGrowUpProbabilityAPIResponse, AppAPIResponseBase, probabilityInfo)
ENDPOINT(GachaGrowUpProbability, "gacha-grow-up/probability")

}  // namespace engine_core::networking
