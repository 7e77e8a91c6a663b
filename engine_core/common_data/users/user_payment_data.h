#pragma once

#include "engine_core/networking/records/points.h"
#include "platform/data/date_time.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
struct ShopBuyBillingRewardAPIResponse;
struct ShopUpdateParentalConsentAPIResponse;
struct ShopUpdatePaymentLimitAPIResponse;
struct UserGetDataAPIResponse;
}  // namespace engine_core::networking

namespace engine_core::common_data {

// The player's payments and his limit for this month. The server makes sure that he keeps to it.
class UserPaymentData {
public:
    bool HasRegisteredBirthday() const { return hasRegisteredBirthday; }
    bool HasParentalConsent() const { return hasParentalConsent; }
    int64_t MonthPayment() const { return monthPayment; }
    int64_t MonthPaymentLimit() const { return monthPaymentLimit; }
    // The number of the player's points that he has bought.
    int64_t PointPaid() const { return pointPaid; }
    // Whether the player has ever paid.
    bool IsPaid() const { return isPaid; }
    // Which of these points the player loses next; no value if he has none.
    Optional<networking::NativeApiPointExpiry> GetNativeApiPointExpiry(int64_t pointMId) const;
    // Points that have not expired yet.
    int64_t GetUnexpiredValue(int64_t pointMId, DateTime now) const;

    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);
    void UpdateDataFromApiResponse(const networking::UserGetDataAPIResponse& response);
    void UpdateDataFromApiResponse(const networking::ShopUpdateParentalConsentAPIResponse& response);
    void UpdateDataFromApiResponse(const networking::ShopBuyBillingRewardAPIResponse& response);
    void UpdateDataFromApiResponse(const networking::ShopUpdatePaymentLimitAPIResponse& response);
    void UpdateIsPaidValue(bool value) { isPaid = value; }

private:
    bool hasRegisteredBirthday = false;
    bool hasParentalConsent = false;
    int64_t monthPayment = 0;
    int64_t monthPaymentLimit = 0;
    int64_t pointPaid = 0;
    bool isPaid = false;
    List<networking::NativeApiPointExpiry> pointExpiryList = List<networking::NativeApiPointExpiry>::Empty();
};

}  // namespace engine_core::common_data
