/*
 * Holds settings for building a formation automatically, in two forms. One gives a category a base
 * value, a coefficient and weighted parameters; the other gives it parameters with priorities.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct ConfBattleFbFormationAutoDeckSettingStatus {
    std::string param;
    // An integer, so a fractional weight such as 1.5 can't be stored directly.
    int64_t coefficient = 0;
};
RECORD(ConfBattleFbFormationAutoDeckSettingStatus, param, coefficient)

struct ConfBattleFbFormationAutoDeckSetting {
    int64_t categoryType = 0;
    int64_t baseValue = 0;
    int64_t coefficient = 0;
    List<ConfBattleFbFormationAutoDeckSettingStatus> status;
};
RECORD(ConfBattleFbFormationAutoDeckSetting, categoryType, baseValue, coefficient, status)

struct ConfBattleFbFormationAutoDeckSettingStatusPriority {
    // Parameters are identified by text, so a lookup depends on the exact spelling.
    std::string param;
    int64_t priority = 0;
};
RECORD(ConfBattleFbFormationAutoDeckSettingStatusPriority, param, priority)

struct ConfBattleFbFormationAutoDeckSettingForParam {
    int64_t categoryType = 0;
    List<ConfBattleFbFormationAutoDeckSettingStatusPriority> status;
};
RECORD(ConfBattleFbFormationAutoDeckSettingForParam, categoryType, status)

}  // namespace engine_core::networking
