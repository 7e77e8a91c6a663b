/*
 * Pairs an API name with its parameters for a request, and the same kind of name with a code and
 * data for a response, both as JSON values.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/json.h"
#include "platform/record.h"

namespace engine_core::networking {

struct DTOBulkRequest {
    std::string apiName;
    List<JsonValue> param;
};
RECORD(DTOBulkRequest, apiName, param)

struct DTOBulkResponse {
    std::string apiName;
    int64_t code = 0;
    List<JsonValue> data;
};
RECORD(DTOBulkResponse, apiName, code, data)

}  // namespace engine_core::networking
