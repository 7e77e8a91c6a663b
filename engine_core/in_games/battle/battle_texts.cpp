/*
 * Looks up battle texts through the sources of the current thread and fills in their placeholders.
 * ConnectToGame sets these sources and must run on the thread that reads the texts, as they are
 * thread_local.
 */
#include "engine_core/in_games/battle/battle_texts.h"

#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "platform/data/format.h"

namespace engine_core::in_games {

std::string BattleTexts::Localize(const std::string& key) {
    return languageDictionary ? languageDictionary(key).ValueOr(key) : key;
}

std::string BattleTexts::BattleText(std::string_view key, std::string_view first, std::string_view second,
                                    std::string_view third) {
    // Without a table the key itself serves as the format, while a table that lacks the key gives
    // an empty line.
    std::string format = battleTable ? battleTable(key).ValueOr({}) : std::string(key);
    return FormatLeniently(format, first, second, third);
}

void BattleTexts::ConnectToGame() {
    languageDictionary = [](std::string_view key) {
        std::string text;
        bool isFound = localizations::LanguageDictionaryMasterManager::Instance().TryGetValue(key, text);
        // An empty result lets Localize fall back on the key.
        return isFound ? Optional<std::string>(std::move(text)) : std::nullopt;
    };
    battleTable = [](std::string_view key) { return Texts().InGameSingleBattle().TextOrEmpty(key); };
    shortNameKey = [](int64_t mCharaId) {
        auto character = master_data::CharaMasterObject::FindRow(mCharaId);
        return character ? Optional<std::string>(character->shortName) : std::nullopt;
    };
}

}  // namespace engine_core::in_games
