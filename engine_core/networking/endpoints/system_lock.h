/*
 * Declares the call that unlocks a list of system locks; its reply adds nothing to the base. The
 * path is spelled with a hyphen, so it can't be derived from the struct prefix.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

struct SystemLockUnlockAPIPost : AppAPIPostBase {
    List<int64_t> mSystemLockIdList;
};
RECORD_DERIVED(SystemLockUnlockAPIPost, AppAPIPostBase, mSystemLockIdList)
struct SystemLockUnlockAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(SystemLockUnlockAPIResponse, AppAPIResponseBase)
ENDPOINT(SystemLockUnlock, "system-lock/unlock")

}  // namespace engine_core::networking
