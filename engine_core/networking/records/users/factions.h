/*
 * Plain data about factions: a user's tag and last change, the factions with their member counts,
 * and the wait between changes.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct FactionDetail {
    int64_t factionAdminTagId = 0;
    int64_t mFactionTagId = 0;
    int64_t memberCount = 0;
    int64_t CACHE_EXPIRE = 0;
    std::string CACHE_KEY_ALL;
};
RECORD(FactionDetail, factionAdminTagId, mFactionTagId, memberCount, CACHE_EXPIRE, CACHE_KEY_ALL)

struct UserFactionInfo {
    int64_t factionAdminTagId = 0;
    ServerDate lastFactionChangeAt;
    List<FactionDetail> detailList;
};
RECORD(UserFactionInfo, factionAdminTagId, lastFactionChangeAt, detailList)

struct ConfFaction {
    // In minutes, so a wait of one day is 1440. Comparing it with lastFactionChangeAt is left to
    // the caller.
    int64_t changeCooldownMinutes = 0;
};
RECORD(ConfFaction, changeCooldownMinutes)

}  // namespace engine_core::networking
