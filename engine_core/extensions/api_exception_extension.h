#pragma once

#include "engine_core/engine_core.h"
#include "framework/api/api_exception.h"

// What the server's own error codes mean to screens that go on after them.
namespace engine_core::extensions {

inline bool IsFriendLimitError(const APIException& exception) {
    return exception.errorParam == 93002;
}

inline bool IsDataError(const APIException& exception) {
    return exception.errorParam == 93003;
}

}  // namespace engine_core::extensions
