/*
 * Plain data on servers and their room, a user's entries on other servers, linked sign-in accounts
 * and a payment restriction; nothing here joins them.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct VirtualServerServer {
    int64_t id = 0;
    std::string name;
    int64_t capacity = 0;
    int64_t availableCount = 0;
    ServerDate createdAt;
    // Ordinary fields of the object; until they are filled both are 0, the same as a default id.
    int64_t ALL_SERVER_ID = 0;
    int64_t MAIN_SERVER_ID = 0;
};
RECORD(VirtualServerServer, id, name, capacity, availableCount, createdAt, ALL_SERVER_ID, MAIN_SERVER_ID)

struct VirtualServerUserOtherServer {
    int64_t uMasterId = 0;
    int64_t mServerId = 0;
    int64_t mServerIdOriginal = 0;
    std::string name;
    std::string lastLogin;
    int64_t level = 0;
};
RECORD(VirtualServerUserOtherServer, uMasterId, mServerId, mServerIdOriginal, name, lastLogin, level)

struct PlatformAuthAccountLinkInfo {
    // Text here but int64_t in VirtualServerUserOtherServer, so convert before comparing the two.
    std::string uMasterId;
    std::string authType;
    std::string sub;
};
RECORD(PlatformAuthAccountLinkInfo, uMasterId, authType, sub)

struct DataRegionRestrictionData {
    bool restrictsPayment = false;
};
RECORD(DataRegionRestrictionData, restrictsPayment)

}  // namespace engine_core::networking
