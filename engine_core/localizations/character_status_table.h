#pragma once

#include "engine_core/common_data/characters/character_growth_type.h"
#include "engine_core/common_data/characters/character_status_type.h"
#include "engine_core/in_games/battle/battle_stage_aptitude_type.h"
#include "engine_core/localizations/localization_table_base.h"

namespace engine_core::localizations {

// Names of statuses, growth types, aptitudes, shooting ranges and strategies.
class CharacterStatusTable : public LocalizationTableBase {
public:
    CharacterStatusTable() : LocalizationTableBase(LocalizationTableType::CharacterStatus) {}

    // Throws an error for a value without a name.
    std::string GetStatusName(common_data::CharacterStatusType statusType) const;
    std::string GetGrowthTypeName(common_data::CharacterGrowthType growthType) const;
    std::string GetBattleStageAptitudeTypeName(in_games::BattleStageAptitudeType aptitudeType) const;

    // Tells in words how far a character with this shooting status can shoot.
    std::string GetShootRangeString(int64_t paramValue) const;

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/character_status.inc"
};

}  // namespace engine_core::localizations
