#include "engine_core/in_games/battle/battle_texts.h"

namespace engine_core::in_games {

std::string BattleTexts::Localize(const std::string& key) {
    return languageDictionary ? languageDictionary(key).ValueOr(key) : key;
}

std::string BattleTexts::BattleText(std::string_view key, const List<std::string>& arguments) {
    std::string text = battleTable ? battleTable(key).ValueOr({}) : std::string(key);
    std::string filled;
    for (size_t i = 0; i < text.size(); ++i) {
        size_t number = i + 2 < text.size() ? static_cast<size_t>(text[i + 1] - '0') : 10;
        if (text[i] == '{' && number < 10 && text[i + 2] == '}') {
            if (number < arguments.size()) filled += arguments[number];
            i += 2;
        } else {
            filled += text[i];
        }
    }
    return filled;
}

}  // namespace engine_core::in_games
