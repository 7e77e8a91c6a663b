#pragma once

#include "engine_core/networking/records/characters/characters.h"
#include "sandbox/call.h"

namespace sandbox {

// How much the people of the game trust a player. Whom it doesn't name begins at level 1.
struct Trust {
    List<networking::CharaParentBase> trustList;
};
RECORD(Trust, trustList)
PLAYER_PART(Trust, "trust")

// What characters have been through together with the player brings them closer.
void GainTrust(Call& call, const List<int64_t>& characterIds, int64_t value);

}  // namespace sandbox
