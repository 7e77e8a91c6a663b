#pragma once

#include "engine_core/networking/records/characters/characters.h"
#include "sandbox/call.h"

namespace sandbox {

// How much the game's characters trust a player. Those who aren't listed are at level 1.
struct Trust {
    List<networking::CharaParentBase> trustList;
};
RECORD(Trust, trustList)
PLAYER_PART(Trust, "trust")

// Raises the trust of characters who have taken part in something.
void GainTrust(Call& call, const List<int64_t>& characterIds, int64_t value);

}  // namespace sandbox
