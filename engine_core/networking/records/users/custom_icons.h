/*
 * Carries a user's custom icons, their upload addresses and signed cookies as plain data; icons
 * and uploads both have an idx, but nothing here matches them up.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct UserResourceUserCustomIcon {
    int64_t idx = 0;
    std::string resourceUrl;
    // Both flags start false and are stored independently of each other.
    bool isChecked = false;
    bool isApprovaled = false;
};
RECORD(UserResourceUserCustomIcon, idx, resourceUrl, isChecked, isApprovaled)

struct UserResourceUserCustomIconUploadInfo {
    int64_t idx = 0;
    std::string uploadUrl;
};
RECORD(UserResourceUserCustomIconUploadInfo, idx, uploadUrl)

struct UserResourceSignedCookie {
    std::string cookieName;
    std::string cookieValue;
};
RECORD(UserResourceSignedCookie, cookieName, cookieValue)

}  // namespace engine_core::networking
