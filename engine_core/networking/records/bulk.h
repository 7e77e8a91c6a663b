#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct DTOBulkRequest {
    std::string apiName;
};
RECORD(DTOBulkRequest, apiName)

struct DTOBulkResponse {
    std::string apiName;
    int64_t code = 0;
};
RECORD(DTOBulkResponse, apiName, code)

}  // namespace engine_core::networking
