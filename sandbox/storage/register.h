#pragma once

#include "sandbox/world.h"

namespace sandbox {

// The highest id that a player has ever had. No id is given twice, even if its player has left.
struct Register {
    int64_t lastPlayerId = 100'000;
};
RECORD(Register, lastPlayerId)
WORLD_PART(Register, "register", StandsAlone)

}  // namespace sandbox
