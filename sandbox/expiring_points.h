#pragma once

#include "sandbox/call.h"

namespace sandbox {

// Points that expire are kept in parts, each with its own end. The player's balance counts those that are left.
struct ExpiringPoints {
    List<networking::NativeApiPointExpiry> expiringPoints;
    List<networking::NativeApiPointHistory> pointHistory;  // newest first
    bool hasWelcomePoints = false;
};
RECORD(ExpiringPoints, expiringPoints, pointHistory, hasWelcomePoints)
PLAYER_PART(ExpiringPoints, "expiring_points")

// How many points of this kind the player can pay with now, whether they expire or not.
int64_t BalanceOf(const Call& call, int64_t pointId);
// Called by `AddPoints` with the points that it adds or takes. Does nothing for points that don't expire.
void ChangeParts(Call& call, int64_t pointId, int64_t value);

}  // namespace sandbox
