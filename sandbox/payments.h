#pragma once

#include "sandbox/call.h"

namespace sandbox {

// At lotteries. The points that may stand in pay first, as the player was told: if one of them no longer may, nothing
// is taken.
void PayWithStandIns(Call& call, int64_t pointId, int64_t price, const List<int64_t>& standInIds);

// Gems that were paid for are counted: all others are spent first. Called with what was bought, and by `AddPoints` with
// what is left.
void AddPaidGems(Call& call, int64_t value);
void LimitPaidGems(Call& call, int64_t balance);
constexpr int64_t GemId = 1;

// In yen. Refuses who hasn't told his birthday or, while he is young, that his parents agree, and whatever is more than
// he may pay in a month.
void CheckPayment(const Call& call, int64_t price);
int64_t CountPayment(Call& call, int64_t price);

}  // namespace sandbox
