#pragma once

#include "sandbox/call.h"

namespace sandbox {

// Points that don't last lie in parts with an end each. The player's balance counts those that are left.
struct ExpiringPoints {
    List<networking::NativeApiPointExpiry> expiringPoints;
    List<networking::NativeApiPointHistory> pointHistory;  // newest first
    bool hasWelcomePoints = false;
};
RECORD(ExpiringPoints, expiringPoints, pointHistory, hasWelcomePoints)
PLAYER_PART(ExpiringPoints, "expiring_points")

// Of any point: how many the player can pay with now.
int64_t BalanceOf(const Call& call, int64_t pointId);
// Called by `AddPoints`, with what it adds or takes. Nothing happens to points that last.
void ChangeParts(Call& call, int64_t pointId, int64_t value);

}  // namespace sandbox
