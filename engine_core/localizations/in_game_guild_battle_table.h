/*
 * Gives club battles a text table of their own: the constructor selects it, and the rows of the
 * included list become its accessors.
 */
#pragma once

#include "engine_core/localizations/localization_table_base.h"

namespace engine_core::localizations {

// Texts for battles between clubs.
class InGameGuildBattleTable : public LocalizationTableBase {
public:
    InGameGuildBattleTable() : LocalizationTableBase(LocalizationTableType::InGameGuildBattle) {}

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/in_game_guild_battle.inc"
};

}  // namespace engine_core::localizations
