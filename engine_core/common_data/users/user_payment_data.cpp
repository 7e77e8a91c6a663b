/*
 * Holds what the player has paid and may pay this month, and when his points expire. The common
 * part of every reply brings points, while the hooks below bring the payment state, each changing
 * only the fields that its reply carries or settles. The two queries at the end read the expiry
 * list and leave expired entries out, as nothing here removes them.
 */
#include "engine_core/common_data/users/user_payment_data.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/networking/endpoints/shop.h"
#include "engine_core/networking/endpoints/user.h"

namespace engine_core::common_data {

using namespace networking;

DEFINE_USER_DATA(PaymentData, UserPaymentData)

namespace {

UserPaymentData& Payment() {
    return User().PaymentData();
}

}  // namespace

ON_REPLY(UserGetData) {
    Payment().UpdateDataFromApiResponse(response);
}
ON_REPLY(ShopUpdateParentalConsent) {
    Payment().UpdateDataFromApiResponse(response);
}
ON_REPLY(ShopUpdatePaymentLimit) {
    Payment().UpdateDataFromApiResponse(response);
}
ON_REPLY(ShopBuyBillingReward) {
    Payment().UpdateDataFromApiResponse(response);
}

void UserPaymentData::UpdateDataFromApiResponseBase(const AppAPIResponseBase& response) {
    if (!response.itemContainer) return;
    const NativeApiItemContainer& container = *response.itemContainer;
    // A negative number leaves the old value in place, while 0 is a real amount and is stored.
    if (container.pointPaid >= 0) pointPaid = container.pointPaid;
    for (const NativeApiPointExpiry& entry : container.pointExpiryList) {
        DateTime time = entry.expireAt.Or(DateTime::Min());
        // A point may have several entries with different ends, so both id and end must match. If
        // 50 points are held until 1 June, a new entry of 20 with that end replaces them, and one
        // for 30 June is added beside them.
        int32_t old = pointExpiryList.FindIndex([&](const NativeApiPointExpiry& held) {
            return held.mPointId == entry.mPointId && held.expireAt.Or(DateTime::Min()) == time;
        });
        if (old >= 0) pointExpiryList.RemoveAt(static_cast<size_t>(old));
        pointExpiryList.Add(entry);
    }
}

void UserPaymentData::UpdateDataFromApiResponse(const UserGetDataAPIResponse& response) {
    hasRegisteredBirthday = response.user.hasRegisteredBirthday;
    hasParentalConsent = response.user.hasParentalConsent;
    isPaid = response.user.isPaid;
    monthPayment = response.user.monthPayment;
    monthPaymentLimit = response.user.monthPaymentLimit;
}

void UserPaymentData::UpdateDataFromApiResponse(const ShopUpdateParentalConsentAPIResponse& response) {
    hasParentalConsent = response.hasParentalConsent;
}

void UserPaymentData::UpdateDataFromApiResponse(const ShopBuyBillingRewardAPIResponse& response) {
    monthPayment = response.monthPayment;
}

void UserPaymentData::UpdateDataFromApiResponse(const ShopUpdatePaymentLimitAPIResponse& response) {
    hasParentalConsent = response.hasParentalConsent;
    monthPayment = response.monthPayment;
    monthPaymentLimit = response.monthPaymentLimit;
    // Not read from the reply: once a limit has been set, the birthday counts as registered, until
    // `UserGetData` next brings the server's value.
    hasRegisteredBirthday = true;
}

// Finds the entry of this point that expires soonest. Of two with the same end, the earlier in the
// list wins.
Optional<NativeApiPointExpiry> UserPaymentData::GetNativeApiPointExpiry(int64_t pointMId) const {
    const NativeApiPointExpiry* next = nullptr;
    auto end = [](const NativeApiPointExpiry& entry) { return entry.expireAt.Or(DateTime::Min()); };
    for (const NativeApiPointExpiry& entry : pointExpiryList) {
        // Used-up entries are skipped, or one could hide a later entry that still has points. An
        // entry that ends exactly now still counts.
        if (entry.mPointId != pointMId || entry.value < 1 || end(entry) < apps::AppTime::Now()) continue;
        if (!next || end(entry) < end(*next)) next = &entry;
    }
    return next ? Optional<NativeApiPointExpiry>(*next) : std::nullopt;
}

// An entry without an end gets the smallest date and so counts as expired. At noon, 30 points
// until 11:59, 50 until noon and 20 until tomorrow give 70.
int64_t UserPaymentData::GetUnexpiredValue(int64_t pointMId, DateTime now) const {
    int64_t sum = 0;
    for (const NativeApiPointExpiry& entry : pointExpiryList) {
        if (entry.mPointId == pointMId && entry.expireAt.Or(DateTime::Min()) >= now) {
            sum += entry.value;
        }
    }
    return sum;
}

}  // namespace engine_core::common_data
