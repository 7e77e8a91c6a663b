#pragma once

#include "engine_core/common_data/characters/character_growth_type.h"
#include "engine_core/common_data/characters/character_status_type.h"
#include "engine_core/common_data/guilds/guild_match_policy.h"
#include "engine_core/engine_core.h"
#include "engine_core/in_games/battle/battle_stage_type.h"

namespace engine_core::in_games {
enum class DeckStrategy;
}

namespace engine_core::extensions {

// Names in the selected language, and other data, for the values of the game's enumerations. If a value has none, this
// throws an error.

std::string ToStageName(in_games::BattleStageType type);
std::string ToLocalizationString(in_games::DeckStrategy strategy);
// Empty for a value that only newer versions of the game know.
std::string ToName(common_data::GuildMatchPolicy value);

common_data::CharacterStatusType ToStatusType(common_data::CharacterGrowthType type);
common_data::CharacterGrowthType ToGrowthType(common_data::CharacterStatusType type);
// Whether this is the status that grows most in a character of this type.
bool IsSameStatusType(common_data::CharacterGrowthType growthType, common_data::CharacterStatusType statusType);

// The order in which screens list the statuses.
const List<common_data::CharacterStatusType>& CharacterStatusDisplayOrder();

}  // namespace engine_core::extensions
