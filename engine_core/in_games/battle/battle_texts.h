#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::in_games {

// The source of the texts in a battle. The game connects it to its tables, and a battle without a screen can use other
// sources. Without a source, each key is its own text. Sources belong to their thread, so a server in the same process
// has none. They never influence the result of a battle.
struct BattleTexts {
    using Source = std::function<Optional<std::string>(std::string_view key)>;

    static inline thread_local Source languageDictionary;  // for the names of characters, players and abilities
    static inline thread_local Source battleTable;  // for the lines of the battle's log
    static inline thread_local std::function<Optional<std::string>(int64_t mCharaId)> shortNameKey;

    // The dictionary's text, or the key itself.
    static std::string Localize(const std::string& key);
    // A line of the battle table with its placeholders {0} to {2} filled in; empty if it is missing.
    static std::string BattleText(std::string_view key, std::string_view first, std::string_view second = {},
                                  std::string_view third = {});

    // Connects the texts of this thread to the game's text tables and dictionary.
    static void ConnectToGame();
};

}  // namespace engine_core::in_games
