/*
 * Declares the calls under "shop/": buying and selecting billing rewards, store purchases, the
 * lottery store, and the payment limit with its consent flag. Each call is a pair of structs with
 * a common prefix, one derived from AppAPIPostBase for what is sent and one from
 * AppAPIResponseBase for what comes back. RECORD_DERIVED names the type, its base and its fields,
 * and ENDPOINT or ENDPOINT_ONCE then joins the prefix to the path. A field therefore stands in two
 * places, the struct and its RECORD_DERIVED list, and both have to change together.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/shop.h"
#include "framework/core/server_date.h"

namespace engine_core::networking {

struct ShopBuyBillingRewardAPIPost : AppAPIPostBase {
    // Both texts start out empty, so the caller has to fill them before the post is sent. The call
    // for free rewards below works with ids instead and has no receipt.
    std::string receipt;
    std::string productKey;
};
RECORD_DERIVED(ShopBuyBillingRewardAPIPost, AppAPIPostBase, receipt, productKey)
struct ShopBuyBillingRewardAPIResponse : AppAPIResponseBase {
    // A fresh record holds 0, which can't be told apart from a reported total of 0.
    int64_t monthPayment = 0;
};
RECORD_DERIVED(ShopBuyBillingRewardAPIResponse, AppAPIResponseBase, monthPayment)
ENDPOINT(ShopBuyBillingReward, "shop/buyBillingReward")

struct ShopBuyFreeBillingRewardAPIPost : AppAPIPostBase {
    // The same pair of ids goes out with selectBillingReward, and with exchangeBillingReward,
    // which adds a third. All are 0 until the caller sets them.
    int64_t mBillingRewardId = 0;
    int64_t mBillingRewardBonusId = 0;
};
RECORD_DERIVED(ShopBuyFreeBillingRewardAPIPost, AppAPIPostBase, mBillingRewardId, mBillingRewardBonusId)
struct ShopBuyFreeBillingRewardAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(ShopBuyFreeBillingRewardAPIResponse, AppAPIResponseBase)
ENDPOINT(ShopBuyFreeBillingReward, "shop/buyFreeBillingReward")

struct ShopBuyStoreAPIPost : AppAPIPostBase {
    // Two separate lists, not a list of pairs. The struct doesn't tie their lengths together, so
    // code that fills one has to keep the other in step.
    List<int64_t> idList;
    List<int64_t> countList;
};
RECORD_DERIVED(ShopBuyStoreAPIPost, AppAPIPostBase, idList, countList)
struct ShopBuyStoreAPIResponse : AppAPIResponseBase {
    // Same field name and element type as in the reply of getStoreBuyingInfo, so one routine that
    // takes the list can serve both calls.
    List<StoreBuyingInfo> storeBuyingInfoList;
};
// This call is declared with ENDPOINT_ONCE, as are exchangeBillingReward and lotStore; the other
// shop calls use ENDPOINT. The choice is made per call, so a new one has to pick deliberately.
RECORD_DERIVED(ShopBuyStoreAPIResponse, AppAPIResponseBase, storeBuyingInfoList)
ENDPOINT_ONCE(ShopBuyStore, "shop/buyStore")

struct ShopExchangeBillingRewardAPIPost : AppAPIPostBase {
    int64_t mBillingRewardId = 0;
    int64_t mBillingRewardBonusId = 0;
    int64_t mBillingRewardAlternativePointId = 0;
};
RECORD_DERIVED(ShopExchangeBillingRewardAPIPost, AppAPIPostBase, mBillingRewardId, mBillingRewardBonusId,
               mBillingRewardAlternativePointId)
struct ShopExchangeBillingRewardAPIResponse : AppAPIResponseBase {};
// A reply without fields of its own is still declared, with just the base in the list, so that the
// call has both halves of its pair.
RECORD_DERIVED(ShopExchangeBillingRewardAPIResponse, AppAPIResponseBase)
ENDPOINT_ONCE(ShopExchangeBillingReward, "shop/exchangeBillingReward")

struct ShopGetBillingRewardBonusListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(ShopGetBillingRewardBonusListAPIPost, AppAPIPostBase)
struct ShopGetBillingRewardBonusListAPIResponse : AppAPIResponseBase {
    List<BillingRewardBonusDetail> billingRewardBonusList;
    // Held by value beside the list, so the object exists even in a fresh record, and a null test
    // can't show whether a recommendation came.
    BillingRewardBonusRecommended recommendedBillingRewardBonus;
    int64_t freeBillingRewardBonusCount = 0;
    int64_t paymentPenaltyLevel = 0;
};
RECORD_DERIVED(ShopGetBillingRewardBonusListAPIResponse, AppAPIResponseBase, billingRewardBonusList,
               recommendedBillingRewardBonus, freeBillingRewardBonusCount, paymentPenaltyLevel)
ENDPOINT(ShopGetBillingRewardBonusList, "shop/getBillingRewardBonusList")

struct ShopGetExternalPaymentInfoAPIPost : AppAPIPostBase {};
RECORD_DERIVED(ShopGetExternalPaymentInfoAPIPost, AppAPIPostBase)
struct ShopGetExternalPaymentInfoAPIResponse : AppAPIResponseBase {
    std::string token;
    List<int64_t> linkedAuthTypeList;
};
RECORD_DERIVED(ShopGetExternalPaymentInfoAPIResponse, AppAPIResponseBase, token, linkedAuthTypeList)
ENDPOINT(ShopGetExternalPaymentInfo, "shop/getExternalPaymentInfo")

struct ShopGetLotteryStoreInfoAPIPost : AppAPIPostBase {
    // The category is the sole input here and in lotStore.
    int64_t mCommonStoreCategoryId = 0;
};
RECORD_DERIVED(ShopGetLotteryStoreInfoAPIPost, AppAPIPostBase, mCommonStoreCategoryId)
struct ShopGetLotteryStoreInfoAPIResponse : AppAPIResponseBase {
    // These three fields are repeated in the reply of lotStore. The two structs are unrelated
    // types, so a change to one has to be made by hand in the other.
    List<int64_t> mCommonStoreIdList;
    int64_t lottedCount = 0;
    ServerDate lastLottedAt;
};
RECORD_DERIVED(ShopGetLotteryStoreInfoAPIResponse, AppAPIResponseBase, mCommonStoreIdList, lottedCount, lastLottedAt)
ENDPOINT(ShopGetLotteryStoreInfo, "shop/getLotteryStoreInfo")

struct ShopGetStoreBuyingInfoAPIPost : AppAPIPostBase {};
RECORD_DERIVED(ShopGetStoreBuyingInfoAPIPost, AppAPIPostBase)
struct ShopGetStoreBuyingInfoAPIResponse : AppAPIResponseBase {
    List<StoreBuyingInfo> storeBuyingInfoList;
};
RECORD_DERIVED(ShopGetStoreBuyingInfoAPIResponse, AppAPIResponseBase, storeBuyingInfoList)
ENDPOINT(ShopGetStoreBuyingInfo, "shop/getStoreBuyingInfo")

struct ShopLotStoreAPIPost : AppAPIPostBase {
    int64_t mCommonStoreCategoryId = 0;
};
RECORD_DERIVED(ShopLotStoreAPIPost, AppAPIPostBase, mCommonStoreCategoryId)
struct ShopLotStoreAPIResponse : AppAPIResponseBase {
    List<int64_t> mCommonStoreIdList;
    int64_t lottedCount = 0;
    ServerDate lastLottedAt;
};
RECORD_DERIVED(ShopLotStoreAPIResponse, AppAPIResponseBase, mCommonStoreIdList, lottedCount, lastLottedAt)
ENDPOINT_ONCE(ShopLotStore, "shop/lotStore")

struct ShopSelectBillingRewardAPIPost : AppAPIPostBase {
    int64_t mBillingRewardId = 0;
    int64_t mBillingRewardBonusId = 0;
};
RECORD_DERIVED(ShopSelectBillingRewardAPIPost, AppAPIPostBase, mBillingRewardId, mBillingRewardBonusId)
struct ShopSelectBillingRewardAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(ShopSelectBillingRewardAPIResponse, AppAPIResponseBase)
ENDPOINT(ShopSelectBillingReward, "shop/selectBillingReward")

struct ShopUpdateParentalConsentAPIPost : AppAPIPostBase {};
RECORD_DERIVED(ShopUpdateParentalConsentAPIPost, AppAPIPostBase)
struct ShopUpdateParentalConsentAPIResponse : AppAPIResponseBase {
    // Starts as false, so a record that hasn't been filled in reads as "no consent".
    bool hasParentalConsent = false;
};
RECORD_DERIVED(ShopUpdateParentalConsentAPIResponse, AppAPIResponseBase, hasParentalConsent)
ENDPOINT(ShopUpdateParentalConsent, "shop/updateParentalConsent")

struct ShopUpdatePaymentLimitAPIPost : AppAPIPostBase {
    // Sent as text, not as a ServerDate; the struct itself doesn't fix the format.
    std::string birthday;
};
RECORD_DERIVED(ShopUpdatePaymentLimitAPIPost, AppAPIPostBase, birthday)
struct ShopUpdatePaymentLimitAPIResponse : AppAPIResponseBase {
    bool hasParentalConsent = false;
    // The amount and its limit arrive together, so they can be compared without a second call.
    // Both are 0 in a fresh record, so compare them only once the reply has been read.
    int64_t monthPayment = 0;
    int64_t monthPaymentLimit = 0;
};
RECORD_DERIVED(ShopUpdatePaymentLimitAPIResponse, AppAPIResponseBase, hasParentalConsent, monthPayment,
               monthPaymentLimit)
ENDPOINT(ShopUpdatePaymentLimit, "shop/updatePaymentLimit")

}  // namespace engine_core::networking
