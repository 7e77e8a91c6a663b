#pragma once

#include "sandbox/call.h"

namespace sandbox {

// Refuses if there isn't enough, what has come back meanwhile included.
void PayEnergy(Call& call, int64_t energyId, int64_t value);

}  // namespace sandbox
