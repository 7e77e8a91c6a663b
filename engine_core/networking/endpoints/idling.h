/*
 * Declares the records for collecting idling rewards and for viewing their details. The quick,
 * quickPrimary and receive calls each return fixed and lottery prizes in two separate lists of the
 * same element type, so one routine can present all three. What differs is the extra state:
 * quickPrimary adds the ad reward status and receive adds the idling status.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/ad_rewards.h"
#include "engine_core/networking/records/events/idling.h"
#include "engine_core/networking/records/prizes.h"

namespace engine_core::networking {

struct IdlingQuickAPIPost : AppAPIPostBase {
    int64_t mIdlingReceptionQuickId = 0;
    // Starts at 0 and must be set by the caller. The quickPrimary request has no such count.
    int64_t executionCount = 0;
};
RECORD_DERIVED(IdlingQuickAPIPost, AppAPIPostBase, mIdlingReceptionQuickId, executionCount)
struct IdlingQuickAPIResponse : AppAPIResponseBase {
    // Both lists have to be read to get the full set of prizes, since neither reply type merges
    // them.
    List<PrizeJsonWrap> prizeFixedList;
    List<PrizeJsonWrap> prizeLotteryList;
};
RECORD_DERIVED(IdlingQuickAPIResponse, AppAPIResponseBase, prizeFixedList, prizeLotteryList)
ENDPOINT(IdlingQuick, "idling/quick")

struct IdlingQuickPrimaryAPIPost : AppAPIPostBase {
    int64_t mIdlingReceptionQuickPrimaryId = 0;
    AdRewardAdRewardInfo adRewardInfo;
};
RECORD_DERIVED(IdlingQuickPrimaryAPIPost, AppAPIPostBase, mIdlingReceptionQuickPrimaryId, adRewardInfo)
struct IdlingQuickPrimaryAPIResponse : AppAPIResponseBase {
    List<PrizeJsonWrap> prizeFixedList;
    List<PrizeJsonWrap> prizeLotteryList;
    // Returned because the request carries ad reward info; use it to update the client's ad status
    // after the call.
    AdRewardUserStatus uAdReward;
};
RECORD_DERIVED(IdlingQuickPrimaryAPIResponse, AppAPIResponseBase, prizeFixedList, prizeLotteryList, uAdReward)
ENDPOINT(IdlingQuickPrimary, "idling/quickPrimary")

struct IdlingReceiveAPIPost : AppAPIPostBase {};
RECORD_DERIVED(IdlingReceiveAPIPost, AppAPIPostBase)
struct IdlingReceiveAPIResponse : AppAPIResponseBase {
    List<PrizeJsonWrap> prizeFixedList;
    List<PrizeJsonWrap> prizeLotteryList;
    // Lets the client refresh its idling status from the same reply that delivers the prizes.
    IdlingIdlingStatus idlingStatus;
};
RECORD_DERIVED(IdlingReceiveAPIResponse, AppAPIResponseBase, prizeFixedList, prizeLotteryList, idlingStatus)
ENDPOINT(IdlingReceive, "idling/receive")

struct IdlingRewardDetailAPIPost : AppAPIPostBase {};
RECORD_DERIVED(IdlingRewardDetailAPIPost, AppAPIPostBase)
struct IdlingRewardDetailAPIResponse : AppAPIResponseBase {
    IdlingDetailDetail idlingDetail;
};
RECORD_DERIVED(IdlingRewardDetailAPIResponse, AppAPIResponseBase, idlingDetail)
ENDPOINT(IdlingRewardDetail, "idling/rewardDetail")

}  // namespace engine_core::networking
