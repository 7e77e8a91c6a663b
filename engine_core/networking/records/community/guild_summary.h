#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/number.h"
#include "platform/record.h"

namespace engine_core::networking {

struct GuildGuildSummary {
    int64_t gMasterId = 0;
    std::string name;
    int64_t mGuildEmblemId = 0;
    int64_t mGuildRankId = 0;
    int64_t numberOfPeople = 0;
    std::string totalCombatPower;  // decimal text

    int64_t TotalCombatPowerAsLong() const { return ParseInteger(totalCombatPower).ValueOr(0); }
};
RECORD(GuildGuildSummary, gMasterId, name, mGuildEmblemId, mGuildRankId, numberOfPeople, totalCombatPower)

struct ConfGuildSearchParticipationPriorityData {
    int64_t id = 0;
    std::string name;
    int64_t priority = 0;
};
RECORD(ConfGuildSearchParticipationPriorityData, id, name, priority)

}  // namespace engine_core::networking
