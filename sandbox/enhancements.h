#pragma once

#include "engine_core/networking/endpoints/player.h"
#include "sandbox/call.h"

namespace sandbox {

// The levels of a player's enhancements other than cards. A missing one is at level 1.
struct Enhancements {
    List<networking::PlayerEnhanceData> enhancements;
};
RECORD(Enhancements, enhancements)
PLAYER_PART(Enhancements, "enhancements")

}  // namespace sandbox
