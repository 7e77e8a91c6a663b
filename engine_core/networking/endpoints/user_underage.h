#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

struct UserUnderageGetConsentStatusAPIPost : AppAPIPostBase {};
RECORD_DERIVED(UserUnderageGetConsentStatusAPIPost, AppAPIPostBase)
struct UserUnderageGetConsentStatusAPIResponse : AppAPIResponseBase {
    int64_t status = 0;
};
RECORD_DERIVED(UserUnderageGetConsentStatusAPIResponse, AppAPIResponseBase, status)
ENDPOINT(UserUnderageGetConsentStatus, "user-underage/getConsentStatus")

struct UserUnderageInputAuthCodeAPIPost : AppAPIPostBase {
    std::string authCode;
};
RECORD_DERIVED(UserUnderageInputAuthCodeAPIPost, AppAPIPostBase, authCode)
struct UserUnderageInputAuthCodeAPIResponse : AppAPIResponseBase {
    int64_t status = 0;
};
RECORD_DERIVED(UserUnderageInputAuthCodeAPIResponse, AppAPIResponseBase, status)
ENDPOINT(UserUnderageInputAuthCode, "user-underage/inputAuthCode")

struct UserUnderageSendConsentMailAPIPost : AppAPIPostBase {
    std::string mailAddress;
};
RECORD_DERIVED(UserUnderageSendConsentMailAPIPost, AppAPIPostBase, mailAddress)
struct UserUnderageSendConsentMailAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserUnderageSendConsentMailAPIResponse, AppAPIResponseBase)
ENDPOINT(UserUnderageSendConsentMail, "user-underage/sendConsentMail")

struct UserUnderageUpdatePaymentLimitAPIPost : AppAPIPostBase {
    std::string birthday;
};
RECORD_DERIVED(UserUnderageUpdatePaymentLimitAPIPost, AppAPIPostBase, birthday)
struct UserUnderageUpdatePaymentLimitAPIResponse : AppAPIResponseBase {
    bool hasParentalConsent = false;
    int64_t monthPayment = 0;
    int64_t monthPaymentLimit = 0;
    bool isContentRestrictions = false;
};
RECORD_DERIVED(UserUnderageUpdatePaymentLimitAPIResponse, AppAPIResponseBase, hasParentalConsent, monthPayment,
               monthPaymentLimit, isContentRestrictions)
ENDPOINT(UserUnderageUpdatePaymentLimit, "user-underage/updatePaymentLimit")

}  // namespace engine_core::networking
