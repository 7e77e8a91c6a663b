#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

struct LogRegisterActionLogAPIPost : AppAPIPostBase {
    int64_t logType = 0;
    std::string message;
};
RECORD_DERIVED(LogRegisterActionLogAPIPost, AppAPIPostBase, logType, message)
struct LogRegisterActionLogAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(LogRegisterActionLogAPIResponse, AppAPIResponseBase)
ENDPOINT(LogRegisterActionLog, "log/registerActionLog")

}  // namespace engine_core::networking
