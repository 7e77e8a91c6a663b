#pragma once

#include "engine_core/networking/endpoints/player.h"
#include "sandbox/call.h"

namespace sandbox {

// What a player has enhanced that isn't a card. Whatever is missing is at level 1.
struct Enhancements {
    List<networking::PlayerEnhanceData> enhancements;
};
RECORD(Enhancements, enhancements)
PLAYER_PART(Enhancements, "enhancements")

}  // namespace sandbox
