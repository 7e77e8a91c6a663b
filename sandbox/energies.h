#pragma once

#include "sandbox/call.h"

namespace sandbox {

// Takes energy from the player. Refuses if there isn't enough, even with what has come back meanwhile.
void PayEnergy(Call& call, int64_t energyId, int64_t value);

}  // namespace sandbox
