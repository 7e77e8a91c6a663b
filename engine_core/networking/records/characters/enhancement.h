/*
 * Holds a player enhancement's level, experience and finish time, and a block of parameters,
 * abilities and combat power that TargetArmament embeds twice.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct PlayerEnhanceData {
    int64_t mPlayerEnhanceId = 0;
    int64_t level = 0;
    int64_t exp = 0;
    ServerDate enhanceFinishAt;
};
RECORD(PlayerEnhanceData, mPlayerEnhanceId, level, exp, enhanceFinishAt)

struct ParamParamBase {
    List<int64_t> paramList;
    List<int64_t> abilityList;
    int64_t combatPower = 0;
};
RECORD(ParamParamBase, paramList, abilityList, combatPower)

}  // namespace engine_core::networking
