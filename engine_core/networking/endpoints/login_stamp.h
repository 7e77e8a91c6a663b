#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/home.h"

namespace engine_core::networking {

struct LoginStampReceiveAPIPost : AppAPIPostBase {};
RECORD_DERIVED(LoginStampReceiveAPIPost, AppAPIPostBase)
struct LoginStampReceiveAPIResponse : AppAPIResponseBase {
    List<LoginStampReceiveResult> resultList;
};
RECORD_DERIVED(LoginStampReceiveAPIResponse, AppAPIResponseBase, resultList)
ENDPOINT(LoginStampReceive, "login-stamp/receive")

struct LoginStampReceiveForceAPIPost : AppAPIPostBase {};
RECORD_DERIVED(LoginStampReceiveForceAPIPost, AppAPIPostBase)
struct LoginStampReceiveForceAPIResponse : AppAPIResponseBase {
    List<LoginStampReceiveResult> resultList;
};
RECORD_DERIVED(LoginStampReceiveForceAPIResponse, AppAPIResponseBase, resultList)
ENDPOINT(LoginStampReceiveForce, "login-stamp/receiveForce")

}  // namespace engine_core::networking
