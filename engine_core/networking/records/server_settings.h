/*
 * Gathers the settings of several features into one record. The types of those settings come from
 * the features' own headers and are held here by value or in lists, so a feature that received
 * nothing still has a default object or an empty list, never a null.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/config.h"
#include "engine_core/networking/records/colosseum/seasons.h"
#include "engine_core/networking/records/community/guild_summary.h"
#include "engine_core/networking/records/flag_defense/config.h"
#include "engine_core/networking/records/formation_settings.h"
#include "engine_core/networking/records/online_battles/items.h"
#include "engine_core/networking/records/users/factions.h"
#include "platform/record.h"

namespace engine_core::networking {

// Settings of the game that the server decides.
struct NativeApiConf {
    ConfFaction faction;
    ConfBattleV2 battleV2;
    ConfColosseum colosseum;
    // Left unset, both overall item limits are 0 and the lists per category are empty.
    ConfBattleGamelift battleGamelift;
    ConfGuildBattleFlagDefense guildBattleFlagDefense;
    List<ConfGuildSearchParticipationPriorityData> guildSearchParticipationPriorityTypeList;
    List<ConfBattleFbFormationAutoDeckSetting> battleFbFormationAutoDeckSetting;
    List<ConfBattleFbFormationAutoDeckSettingForParam> battleFbFormationAutoDeckSettingForParam;
    // Shares its id name with the point records and prize args; 0 unless set.
    int64_t realMoneyAlternativeMPointId = 0;
};
RECORD(NativeApiConf, faction, battleV2, colosseum, battleGamelift, guildBattleFlagDefense,
       guildSearchParticipationPriorityTypeList, battleFbFormationAutoDeckSetting,
       battleFbFormationAutoDeckSettingForParam, realMoneyAlternativeMPointId)

}  // namespace engine_core::networking
