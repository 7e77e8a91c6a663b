#pragma once

#include "engine_core/engine_core.h"
#include "framework/api/api_exception.h"

// The meaning of the server's error codes, for screens that go on after an error.
namespace engine_core::extensions {

inline bool IsFriendLimitError(const APIException& exception) {
    return exception.errorParam == 93002;
}

inline bool IsDataError(const APIException& exception) {
    return exception.errorParam == 93003;
}

}  // namespace engine_core::extensions
