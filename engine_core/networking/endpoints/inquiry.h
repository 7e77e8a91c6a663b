/*
 * Declares two ways to send an inquiry, each carrying a subject, body, sender mail and device
 * info. They differ only in appToken, which the inquiry/send request has as a field of its own and
 * the inquiry/sendDuringLogin request does not.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/device.h"

namespace engine_core::networking {

struct InquirySendAPIPost : AppAPIPostBase {
    std::string appToken;
    std::string subject;
    std::string body;
    std::string mailFrom;
    DeviceDeviceInfo deviceInfo;
};
RECORD_DERIVED(InquirySendAPIPost, AppAPIPostBase, appToken, subject, body, mailFrom, deviceInfo)
struct InquirySendAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(InquirySendAPIResponse, AppAPIResponseBase)
ENDPOINT(InquirySend, "inquiry/send")

struct InquirySendDuringLoginAPIPost : AppAPIPostBase {
    // Strings start empty, so a missing subject, body or mail address is not caught by these
    // records.
    std::string subject;
    std::string body;
    std::string mailFrom;
    DeviceDeviceInfo deviceInfo;
};
RECORD_DERIVED(InquirySendDuringLoginAPIPost, AppAPIPostBase, subject, body, mailFrom, deviceInfo)
struct InquirySendDuringLoginAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(InquirySendDuringLoginAPIResponse, AppAPIResponseBase)
ENDPOINT(InquirySendDuringLogin, "inquiry/sendDuringLogin")

}  // namespace engine_core::networking
