#pragma once

#include "sandbox/possessions.h"

namespace sandbox {

// The highest ids of characters and equipment that the player no longer has. They aren't given again: clients and the
// league still know them.
struct UsedIds {
    int64_t lastGoneCharacterId = 0;
    int64_t lastGoneEquipmentId = 0;

    static void Keep(int64_t& last, const List<int64_t>& gone) {
        for (int64_t id : gone) last = std::max(last, id);
    }
};
RECORD(UsedIds, lastGoneCharacterId, lastGoneEquipmentId)
PLAYER_PART(UsedIds, "used_ids")

}  // namespace sandbox
