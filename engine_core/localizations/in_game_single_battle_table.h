#pragma once

#include "engine_core/localizations/localization_table_base.h"

namespace engine_core::localizations {

// Texts for matches: announcements, the log of actions, and highlights.
class InGameSingleBattleTable : public LocalizationTableBase {
public:
    InGameSingleBattleTable() : LocalizationTableBase(LocalizationTableType::InGameSingleBattle) {}

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/in_game_single_battle.inc"
};

}  // namespace engine_core::localizations
