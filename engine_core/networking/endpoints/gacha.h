/*
 * Takes a gacha draw from the list of offers to a settled result. The execute answer either holds
 * the content in contentListList or leaves that list absent and describes an undecided draw in
 * pendingInfo. An undecided draw is then addressed by uGachaResultPendingId: pendingRetry brings
 * new content for an index, and pendingFix needs only the id. The list answer carries pendingInfo
 * as well, so an open draw can be found again without the execute answer. The box, choice and
 * probability calls are separate lookups and settings around the draw.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/ad_rewards.h"
#include "engine_core/networking/records/gacha/boxes.h"
#include "engine_core/networking/records/gacha/gacha.h"
#include "engine_core/networking/records/gacha/probabilities.h"
#include "engine_core/networking/records/prizes.h"

namespace engine_core::networking {

struct GachaBoxDetailAPIPost : AppAPIPostBase {
    int64_t mGachaCategoryId = 0;
};
RECORD_DERIVED(GachaBoxDetailAPIPost, AppAPIPostBase, mGachaCategoryId)
struct GachaBoxDetailAPIResponse : AppAPIResponseBase {
    BoxInfo boxGachaInfo;
};
RECORD_DERIVED(GachaBoxDetailAPIResponse, AppAPIResponseBase, boxGachaInfo)
ENDPOINT(GachaBoxDetail, "gacha/boxDetail")

struct GachaBoxResetAPIPost : AppAPIPostBase {
    int64_t mGachaCategoryId = 0;
};
RECORD_DERIVED(GachaBoxResetAPIPost, AppAPIPostBase, mGachaCategoryId)
struct GachaBoxResetAPIResponse : AppAPIResponseBase {
    int64_t boxContentCount = 0;
    // Comes with the new count, so the reset control can be refreshed without another boxDetail
    // call.
    bool canResetBox = false;
};
RECORD_DERIVED(GachaBoxResetAPIResponse, AppAPIResponseBase, boxContentCount, canResetBox)
ENDPOINT(GachaBoxReset, "gacha/boxReset")

struct GachaChoiceAPIPost : AppAPIPostBase {
    int64_t mGachaChoiceId = 0;
    // The same element type is used in the answer and in getChoiceDetail, so a loaded selection
    // can be edited and sent back without conversion.
    List<ChoiceUserChoice> userChoiceList;
};
RECORD_DERIVED(GachaChoiceAPIPost, AppAPIPostBase, mGachaChoiceId, userChoiceList)
struct GachaChoiceAPIResponse : AppAPIResponseBase {
    List<ChoiceUserChoice> userChoiceList;
    bool isSelected = false;
};
RECORD_DERIVED(GachaChoiceAPIResponse, AppAPIResponseBase, userChoiceList, isSelected)
ENDPOINT(GachaChoice, "gacha/choice")

struct GachaExecuteAPIPost : AppAPIPostBase {
    int64_t mGachaCategoryId = 0;
    int64_t mGachaSettingId = 0;
    // gachaCount and bundleCount both start at 0, so filling in the ids alone does not ask for a
    // usable number of draws.
    int64_t gachaCount = 0;
    int64_t bundleCount = 0;
    int64_t mGachaCategoryDiscountId = 0;
    int64_t mGachaCategorySubPointId = 0;
    List<int64_t> mPointIdAlternativeList;
    AdRewardAdRewardInfo adRewardInfo;
};
RECORD_DERIVED(GachaExecuteAPIPost, AppAPIPostBase, mGachaCategoryId, mGachaSettingId, gachaCount, bundleCount,
               mGachaCategoryDiscountId, mGachaCategorySubPointId, mPointIdAlternativeList, adRewardInfo)
struct GachaExecuteAPIResponse : AppAPIResponseBase {
    GachaPendingInfo pendingInfo;
    // HasPendingInfo() relies on this list being absent, not on its size. Code that builds or
    // copies this answer must keep an absent list absent, or an undecided draw will look finished.
    List<WrapperPrizeList> contentListList;
    int64_t enabled = 0;
    bool canShowReview = false;
    int64_t executeLimitPersonal = 0;
    int64_t executeCount = 0;
    List<RushRushCategoryInfo> rushCategoryInfoList;
    List<int64_t> productionNumberList;
    // The answering side of adRewardInfo in the post; it reports the user's ad reward state.
    AdRewardUserStatus uAdReward;

    // The draw waits for the player's decision; its content is in pendingInfo.
    bool HasPendingInfo() const { return contentListList.IsAbsent(); }
};
RECORD_DERIVED(GachaExecuteAPIResponse, AppAPIResponseBase, pendingInfo, contentListList, enabled, canShowReview,
               executeLimitPersonal, executeCount, rushCategoryInfoList, productionNumberList, uAdReward)
ENDPOINT_ONCE(GachaExecute, "gacha/execute")

struct GachaGetChoiceDetailAPIPost : AppAPIPostBase {
    int64_t mGachaChoiceId = 0;
};
RECORD_DERIVED(GachaGetChoiceDetailAPIPost, AppAPIPostBase, mGachaChoiceId)
struct GachaGetChoiceDetailAPIResponse : AppAPIResponseBase {
    MasterDetailDetail masterChoiceDetail;
    List<ChoiceUserChoice> userChoiceList;
};
RECORD_DERIVED(GachaGetChoiceDetailAPIResponse, AppAPIResponseBase, masterChoiceDetail, userChoiceList)
ENDPOINT(GachaGetChoiceDetail, "gacha/getChoiceDetail")

struct GachaGetListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(GachaGetListAPIPost, AppAPIPostBase)
struct GachaGetListAPIResponse : AppAPIResponseBase {
    // Always a member, even when nothing is pending, so ask HasPendingRedraw() before using its
    // content.
    GachaPendingInfo pendingInfo;
    List<TopSetting> settingList;
    bool hasFreeGacha = false;

    // Decides by id, while the execute answer decides by an absent list. An id of 0 gives false
    // and an id of 57 gives true, so 0 has to stay reserved for no pending draw.
    bool HasPendingRedraw() const { return pendingInfo.uGachaResultPendingId != 0; }
};
RECORD_DERIVED(GachaGetListAPIResponse, AppAPIResponseBase, pendingInfo, settingList, hasFreeGacha)
ENDPOINT(GachaGetList, "gacha/getList")

struct GachaPendingFixAPIPost : AppAPIPostBase {
    int64_t uGachaResultPendingId = 0;
};
RECORD_DERIVED(GachaPendingFixAPIPost, AppAPIPostBase, uGachaResultPendingId)
struct GachaPendingFixAPIResponse : AppAPIResponseBase {
    // enabled and canShowReview also appear in the execute answer; here they arrive with the
    // fixing of a pending draw.
    int64_t enabled = 0;
    bool canShowReview = false;
};
RECORD_DERIVED(GachaPendingFixAPIResponse, AppAPIResponseBase, enabled, canShowReview)
ENDPOINT(GachaPendingFix, "gacha/pendingFix")

struct GachaPendingRetryAPIPost : AppAPIPostBase {
    int64_t uGachaResultPendingId = 0;
    // Selects which part of the pending draw to retry; the default 0 looks the same as a
    // deliberate 0, so set it each time.
    int64_t index = 0;
    List<int64_t> mPointIdAlternativeList;
};
RECORD_DERIVED(GachaPendingRetryAPIPost, AppAPIPostBase, uGachaResultPendingId, index, mPointIdAlternativeList)
struct GachaPendingRetryAPIResponse : AppAPIResponseBase {
    // One flat list of prizes, unlike the list of lists in GachaExecuteAPIResponse, so the two
    // need separate handling.
    List<PrizeJsonWrap> contentList;
    GachaPendingFrame frame;
};
RECORD_DERIVED(GachaPendingRetryAPIResponse, AppAPIResponseBase, contentList, frame)
ENDPOINT_ONCE(GachaPendingRetry, "gacha/pendingRetry")

struct GachaProbabilityDetailAPIPost : AppAPIPostBase {
    int64_t mGachaSettingId = 0;
};
RECORD_DERIVED(GachaProbabilityDetailAPIPost, AppAPIPostBase, mGachaSettingId)
struct GachaProbabilityDetailAPIResponse : AppAPIResponseBase {
    Qnd5ComponentsSimpleGachaProbabilityInfo probabilityInfo;
};
RECORD_DERIVED(GachaProbabilityDetailAPIResponse, AppAPIResponseBase, probabilityInfo)
ENDPOINT(GachaProbabilityDetail, "gacha/probabilityDetail")

struct GachaReviewShowAPIPost : AppAPIPostBase {};
// Neither side adds fields, so the call itself is the whole message.
RECORD_DERIVED(GachaReviewShowAPIPost, AppAPIPostBase)
struct GachaReviewShowAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GachaReviewShowAPIResponse, AppAPIResponseBase)
ENDPOINT(GachaReviewShow, "gacha/reviewShow")

}  // namespace engine_core::networking
