#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/error_codes.h"
#include "framework/api/api_exception.h"

// Questions to an error from the server, for screens that continue after an error.
namespace engine_core::extensions {

inline bool IsFriendLimitError(const APIException& exception) {
    return exception.errorParam == networking::ErrorCode::FriendLimit;
}

inline bool IsDataError(const APIException& exception) {
    return exception.errorParam == networking::ErrorCode::DamagedTraining;
}

}  // namespace engine_core::extensions
