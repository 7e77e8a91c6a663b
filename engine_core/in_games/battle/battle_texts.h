#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::in_games {

// The source of a battle's texts. The game connects it to its tables, and a battle without a screen can use anything
// else. Without a source each key is its own text. Like battles, sources belong to their thread: a server in the same
// process has none. They never change the result of a battle.
struct BattleTexts {
    using Source = std::function<Optional<std::string>(std::string_view key)>;

    static inline thread_local Source languageDictionary;  // names of characters, players and abilities
    static inline thread_local Source battleTable;  // lines of the battle log
    static inline thread_local std::function<Optional<std::string>(int64_t mCharaId)> shortNameKey;

    // The dictionary's text, or the key itself.
    static std::string Localize(const std::string& key);
    // A line of the battle table with its placeholders {0} to {2} filled in; empty if it is missing.
    static std::string BattleText(std::string_view key, std::string_view first, std::string_view second = {},
                                  std::string_view third = {});

    // Takes everything from the game's own text tables and dictionary.
    static void ConnectToGame();
};

}  // namespace engine_core::in_games
