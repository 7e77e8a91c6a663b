#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/users/custom_icons.h"

namespace engine_core::networking {

struct UserResourceGetPrivateSignedCookieAPIPost : AppAPIPostBase {
    int64_t type = 0;
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(UserResourceGetPrivateSignedCookieAPIPost, AppAPIPostBase, type, targetUMasterId)
struct UserResourceGetPrivateSignedCookieAPIResponse : AppAPIResponseBase {
    List<UserResourceSignedCookie> signedCookieList;
    int64_t expireAt = 0;
};
RECORD_DERIVED(UserResourceGetPrivateSignedCookieAPIResponse, AppAPIResponseBase, signedCookieList, expireAt)
ENDPOINT(UserResourceGetPrivateSignedCookie, "user-resource/getPrivateSignedCookie")

struct UserResourceGetPublicSignedCookieAPIPost : AppAPIPostBase {};
RECORD_DERIVED(UserResourceGetPublicSignedCookieAPIPost, AppAPIPostBase)
struct UserResourceGetPublicSignedCookieAPIResponse : AppAPIResponseBase {
    List<UserResourceSignedCookie> signedCookieList;
    int64_t expireAt = 0;
};
RECORD_DERIVED(UserResourceGetPublicSignedCookieAPIResponse, AppAPIResponseBase, signedCookieList, expireAt)
ENDPOINT(UserResourceGetPublicSignedCookie, "user-resource/getPublicSignedCookie")

}  // namespace engine_core::networking
