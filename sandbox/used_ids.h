#pragma once

#include "sandbox/possessions.h"

namespace sandbox {

// The newest of those who have gone. Nobody gets their numbers: clients and the league still know them.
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
