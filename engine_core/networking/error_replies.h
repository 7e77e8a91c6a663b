/*
 * Adds to the common response what a refusal for maintenance or for the app version carries: a
 * message, and either a period with two links or the links of two stores, each in two variants.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "framework/core/server_date.h"

namespace engine_core::networking {

// Replies with which the server refuses a client.

struct MaintenanceAPIResponse : AppAPIResponseBase {
    std::string errorMessage;
    // Start and end are ServerDate values, unlike the links, which stay plain text.
    ServerDate maintenanceStartAt;
    ServerDate maintenanceEndAt;
    std::string twitterUrl;
    std::string twitterUrlSub;
};
RECORD_DERIVED(MaintenanceAPIResponse, AppAPIResponseBase, errorMessage, maintenanceStartAt, maintenanceEndAt,
               twitterUrl, twitterUrlSub)

struct AppVersionErrorAPIResponse : AppAPIResponseBase {
    std::string errorMessage;
    std::string appleStoreUrl;
    std::string googleStoreUrl;
    std::string appleStoreUrlSub;
    std::string googleStoreUrlSub;
};
RECORD_DERIVED(AppVersionErrorAPIResponse, AppAPIResponseBase, errorMessage, appleStoreUrl, googleStoreUrl,
               appleStoreUrlSub, googleStoreUrlSub)

}  // namespace engine_core::networking
