/*
 * Holds battle configuration as plain data. ConfBattleV2 is the root: it embeds a list that pairs
 * role numbers with rates, and one activity block by value. Each RECORD line repeats its struct's
 * fields in declaration order, so a new field goes into both places.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleV2RoleNumberStatusRate {
    int64_t roleNumber = 0;
    float rate = 0;
};
RECORD(BattleV2RoleNumberStatusRate, roleNumber, rate)

struct BattleV2WarActivity {
    int64_t beatEnemy = 0;
    int64_t win1v1 = 0;
    float saveMilitaryStrength = 0;
    float reduceMilitaryStrength = 0;
    int64_t useSpecialAbility = 0;
    int64_t useCommonAbility = 0;
    int64_t useAbility = 0;
};
RECORD(BattleV2WarActivity, beatEnemy, win1v1, saveMilitaryStrength, reduceMilitaryStrength, useSpecialAbility,
       useCommonAbility, useAbility)

struct ConfBattleV2 {
    List<BattleV2RoleNumberStatusRate> roleNumberStatusRateList;
    BattleV2WarActivity warActivity;
};
RECORD(ConfBattleV2, roleNumberStatusRateList, warActivity)

}  // namespace engine_core::networking
