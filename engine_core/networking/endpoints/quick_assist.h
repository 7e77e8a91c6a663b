#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/community/quick_assists.h"
#include "engine_core/networking/records/community/users.h"
#include "engine_core/networking/records/prizes.h"

namespace engine_core::networking {

struct QuickAssistAssistAPIPost : AppAPIPostBase {
    int64_t uQuickAssistId = 0;
};
RECORD_DERIVED(QuickAssistAssistAPIPost, AppAPIPostBase, uQuickAssistId)
struct QuickAssistAssistAPIResponse : AppAPIResponseBase {
    List<PrizeJsonWrap> prizeList;
    QuickAssistDailyLimit dailyLimit;
};
RECORD_DERIVED(QuickAssistAssistAPIResponse, AppAPIResponseBase, prizeList, dailyLimit)
ENDPOINT(QuickAssistAssist, "quick-assist/assist")

struct QuickAssistAssistMultiAPIPost : AppAPIPostBase {
    int64_t mQuickAssistGroupId = 0;
};
RECORD_DERIVED(QuickAssistAssistMultiAPIPost, AppAPIPostBase, mQuickAssistGroupId)
struct QuickAssistAssistMultiAPIResponse : AppAPIResponseBase {
    List<PrizeJsonWrap> prizeList;
    QuickAssistDailyLimit dailyLimit;
    List<int64_t> completeIdList;
    List<int64_t> failIdList;
};
RECORD_DERIVED(QuickAssistAssistMultiAPIResponse, AppAPIResponseBase, prizeList, dailyLimit, completeIdList, failIdList)
ENDPOINT(QuickAssistAssistMulti, "quick-assist/assistMulti")

struct QuickAssistGetDataAPIPost : AppAPIPostBase {
    int64_t mQuickAssistGroupId = 0;
};
RECORD_DERIVED(QuickAssistGetDataAPIPost, AppAPIPostBase, mQuickAssistGroupId)
struct QuickAssistGetDataAPIResponse : AppAPIResponseBase {
    List<QuickAssistTarget> quickAssistTargetList;
    List<UserMinimum> userStatusList;
    QuickAssistDailyLimit dailyLimit;
};
RECORD_DERIVED(QuickAssistGetDataAPIResponse, AppAPIResponseBase, quickAssistTargetList, userStatusList, dailyLimit)
ENDPOINT(QuickAssistGetData, "quick-assist/getData")

struct QuickAssistGetMyRequestListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(QuickAssistGetMyRequestListAPIPost, AppAPIPostBase)
struct QuickAssistGetMyRequestListAPIResponse : AppAPIResponseBase {
    List<QuickAssistMyRequest> myRequestList;
};
RECORD_DERIVED(QuickAssistGetMyRequestListAPIResponse, AppAPIResponseBase, myRequestList)
ENDPOINT(QuickAssistGetMyRequestList, "quick-assist/getMyRequestList")

struct QuickAssistRequestAPIPost : AppAPIPostBase {
    int64_t mQuickAssistId = 0;
};
RECORD_DERIVED(QuickAssistRequestAPIPost, AppAPIPostBase, mQuickAssistId)
struct QuickAssistRequestAPIResponse : AppAPIResponseBase {
    QuickAssistMyRequest myRequest;
};
RECORD_DERIVED(QuickAssistRequestAPIResponse, AppAPIResponseBase, myRequest)
ENDPOINT(QuickAssistRequest, "quick-assist/request")

}  // namespace engine_core::networking
