#pragma once

#include "sandbox/world.h"

// What clubs prepare for flag battles. These can't be played yet.
namespace sandbox {

constexpr int64_t MostFlagDefenders = 3;

struct FlagRole {
    int64_t playerId = 0;
    int64_t mGuildBattleRoleId = 0;
};
RECORD(FlagRole, playerId, mGuildBattleRoleId)
struct FlagPlan {
    int64_t clubId = 0;
    int64_t symbolId = 1;
    List<int64_t> defenders;  // in the order in which they meet the enemy
    List<FlagRole> roles;
};
RECORD(FlagPlan, clubId, symbolId, defenders, roles)
struct FlagPlans {
    List<FlagPlan> plans;
};
RECORD(FlagPlans, plans)
WORLD_PART(FlagPlans, "flag_plans")

}  // namespace sandbox
