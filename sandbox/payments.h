#pragma once

#include "sandbox/call.h"

namespace sandbox {

// Pays for a draw of a lottery. Points that may stand in for others are spent first, as the player was told. If one of
// them is no longer accepted, nothing is taken.
void PayWithStandIns(Call& call, int64_t pointId, int64_t price, const List<int64_t>& standInIds);

// Gems bought with money are counted separately: all others are spent first. `AddPaidGems` is called with the number
// bought, `LimitPaidGems` by `AddPoints` with the gems left.
void AddPaidGems(Call& call, int64_t value);
void LimitPaidGems(Call& call, int64_t balance);
constexpr int64_t GemId = 1;

// Refuses a payment, in yen, of players who haven't entered their birthday or, if they are young, their parents'
// consent, and whatever exceeds their limit for the month.
void CheckPayment(const Call& call, int64_t price);
int64_t CountPayment(Call& call, int64_t price);

}  // namespace sandbox
