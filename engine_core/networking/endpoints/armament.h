/*
 * Declares one debug call, which posts a list of WrapperIntList entries and gets armament records
 * back.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/characters/armaments.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::networking {

struct ArmamentGetArmamentStatusListDebugAPIPost : AppAPIPostBase {
    // Other endpoints use WrapperIntList for other data, so the compiler can't catch a list that
    // was built for a different field.
    List<WrapperIntList> armamentIdLevelList;
};
RECORD_DERIVED(ArmamentGetArmamentStatusListDebugAPIPost, AppAPIPostBase, armamentIdLevelList)
struct ArmamentGetArmamentStatusListDebugAPIResponse : AppAPIResponseBase {
    List<TargetArmament> armamentList;
};
RECORD_DERIVED(ArmamentGetArmamentStatusListDebugAPIResponse, AppAPIResponseBase, armamentList)
ENDPOINT(ArmamentGetArmamentStatusListDebug, "armament/getArmamentStatusListDebug")

}  // namespace engine_core::networking
