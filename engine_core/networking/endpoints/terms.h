/*
 * Declares the calls that fetch legal texts and that record or withdraw the user's agreement.
 * Agreeing and withdrawing each come in two forms, one of them marked "WithLogin", with separate
 * paths and separate record types. The calls that fetch a single text send no fields and return
 * one string, while getTerms returns several texts together with the agreement flag.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

struct TermsAgreeToTermsAPIPost : AppAPIPostBase {
    // Empty until the caller sets it. Of the calls here, just this one and getTerms carry it.
    std::string appToken;
};
RECORD_DERIVED(TermsAgreeToTermsAPIPost, AppAPIPostBase, appToken)
struct TermsAgreeToTermsAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(TermsAgreeToTermsAPIResponse, AppAPIResponseBase)
ENDPOINT(TermsAgreeToTerms, "terms/agreeToTerms")

struct TermsAgreeWithLoginAPIPost : AppAPIPostBase {};
// Unlike agreeToTerms, this form has no token field, so whatever identifies the user has to come
// from outside this struct.
RECORD_DERIVED(TermsAgreeWithLoginAPIPost, AppAPIPostBase)
struct TermsAgreeWithLoginAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(TermsAgreeWithLoginAPIResponse, AppAPIResponseBase)
ENDPOINT(TermsAgreeWithLogin, "terms/agreeWithLogin")

struct TermsGetLicenceAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TermsGetLicenceAPIPost, AppAPIPostBase)
struct TermsGetLicenceAPIResponse : AppAPIResponseBase {
    std::string licence;
};
RECORD_DERIVED(TermsGetLicenceAPIResponse, AppAPIResponseBase, licence)
ENDPOINT(TermsGetLicence, "terms/getLicence")

struct TermsGetPaymentLawAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TermsGetPaymentLawAPIPost, AppAPIPostBase)
struct TermsGetPaymentLawAPIResponse : AppAPIResponseBase {
    // The reply of getTerms has a field of the same name, so this text can arrive by either call.
    std::string paymentLaw;
};
RECORD_DERIVED(TermsGetPaymentLawAPIResponse, AppAPIResponseBase, paymentLaw)
ENDPOINT(TermsGetPaymentLaw, "terms/getPaymentLaw")

struct TermsGetTermsAPIPost : AppAPIPostBase {
    std::string appToken;
    // Free text as far as the struct goes; no enum limits the values.
    std::string inflowRouteType;
};
RECORD_DERIVED(TermsGetTermsAPIPost, AppAPIPostBase, appToken, inflowRouteType)
struct TermsGetTermsAPIResponse : AppAPIResponseBase {
    // False in a fresh record, so an unread reply counts as not agreed. The texts are separate
    // fields and don't depend on this flag.
    bool hasAgreed = false;
    std::string serviceTerms;
    std::string privacyPolicy;
    std::string paymentLaw;
};
RECORD_DERIVED(TermsGetTermsAPIResponse, AppAPIResponseBase, hasAgreed, serviceTerms, privacyPolicy, paymentLaw)
ENDPOINT(TermsGetTerms, "terms/getTerms")

struct TermsGetTransactionLawAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TermsGetTransactionLawAPIPost, AppAPIPostBase)
struct TermsGetTransactionLawAPIResponse : AppAPIResponseBase {
    std::string transactionLaw;
};
RECORD_DERIVED(TermsGetTransactionLawAPIResponse, AppAPIResponseBase, transactionLaw)
ENDPOINT(TermsGetTransactionLaw, "terms/getTransactionLaw")

struct TermsWithdrawAgreementAPIPost : AppAPIPostBase {};
// Neither form of withdrawal has fields, so they differ by path and type alone.
RECORD_DERIVED(TermsWithdrawAgreementAPIPost, AppAPIPostBase)
struct TermsWithdrawAgreementAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(TermsWithdrawAgreementAPIResponse, AppAPIResponseBase)
ENDPOINT(TermsWithdrawAgreement, "terms/withdrawAgreement")

struct TermsWithdrawAgreementWithLoginAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TermsWithdrawAgreementWithLoginAPIPost, AppAPIPostBase)
struct TermsWithdrawAgreementWithLoginAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(TermsWithdrawAgreementWithLoginAPIResponse, AppAPIResponseBase)
ENDPOINT(TermsWithdrawAgreementWithLogin, "terms/withdrawAgreementWithLogin")

}  // namespace engine_core::networking
