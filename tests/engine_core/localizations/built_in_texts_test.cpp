/*
 * Checks the built-in text tables and the translations of the server's texts against each other.
 * The table rows come from the same .inc lists that name the accessors, and the JSON files are
 * read per locale and table. The first test compares rows with the Japanese and English files, the
 * second compares the other languages with the Japanese originals, and the third collects English
 * texts from the sandbox data and looks them up in five translation files. Helper functions reduce
 * a text to its placeholders or its thousands separators, so that texts in different languages can
 * be compared.
 */
#include <gmock/gmock.h>

#include <regex>

#include "platform/data/culture.h"
#include "platform/data/json.h"
#include "platform/data/ordered_map.h"
#include "platform/device/files.h"
#include "platform/device/json_files.h"

using namespace platform;

namespace {

// One entry of an .inc list. TEXT turns the accessor into a string with #, while the key has to be
// a string already.
struct Row {
    std::string accessor;
    std::string key;
};
using Texts = OrderedMap<std::string, std::string>;

// clang-format off
const std::map<std::string, std::vector<Row>> Tables = {
    {"ButtonTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/button.inc"
     }},
    {"ModalTitleAndMessageTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/modal_title_and_message.inc"
     }},
    {"ToastMessageTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/toast_message.inc"
     }},
    {"ParamUnitAndFormatTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/param_unit_and_format.inc"
     }},
    {"CharacterStatusTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/character_status.inc"
     }},
    {"MainPageHeaderTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/main_page_header.inc"
     }},
    {"AdvTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/adv.inc"
     }},
    {"TrainingTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/training.inc"
     }},
    {"InGameSingleBattleTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/in_game_single_battle.inc"
     }},
    {"InGameGuildBattleTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/in_game_guild_battle.inc"
     }},
    {"HelpCategoryTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/help_category.inc"
     }},
    {"TipsTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/tips.inc"
     }},
    {"CommonNounTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/common_noun.inc"
     }},
    {"CommonMessageTexts",
     {
#define TEXT(accessor, key) {#accessor, key},
#include "engine_core/localizations/texts/common_message.inc"
     }},
};
// clang-format on

Texts Read(const std::string& locale, const std::string& table) {
    std::string path = "content/texts/" + locale + "/" + table + ".json";
    // A missing file counts as an empty table. For Japanese and English the comparison of counts
    // then fails, but for another locale there is simply nothing to compare.
    return Files::Exists(path) ? ReadJsonFile<Texts>(path) : Texts();
}

// The numbers of the placeholders. If the text isn't a valid format, the error instead.
std::string PlaceholdersOf(std::string_view text) {
    // A set ignores order and repetition, since a translation may need another word order: "{1} of
    // {0}" and "{0}: {1}, {0}" both give "01".
    std::set<char> numbers;
    for (size_t i = 0; i < text.size(); ++i) {
        // The loop jumps over the end of a valid placeholder, so a closing brace met here has no
        // partner.
        if (text[i] == '}') return "a single brace";
        if (text[i] != '{') continue;
        size_t end = text.find('}', i);
        // This covers an open brace without an end, "{}" and "{name}". What follows the digit
        // isn't compared, so "{0:N0}" counts as 0.
        if (end == std::string_view::npos || i + 1 == end || !isdigit(text[i + 1])) return "a single brace";
        numbers.insert(text[i + 1]);
        i = end;
    }
    return {numbers.begin(), numbers.end()};
}

// What separates the thousands of the text's numbers, such as the point in "12.000". None if it has no such number.
std::set<std::string> GroupSeparatorsOf(const std::string& text) {
    // The two special spaces take several bytes in UTF-8, so they are alternatives and can't stand
    // in the brackets. The lookahead demands exactly three digits: "1.2345" doesn't match. In
    // "1,234,567" the first match uses up "1,234", which is enough to find the comma.
    static const std::regex thousands("[0-9]([.,' ]|\u00A0|\u202F)[0-9]{3}(?![0-9])");
    std::set<std::string> separators;
    for (std::sregex_iterator match(text.begin(), text.end(), thousands), end; match != end; ++match) {
        separators.insert(match->str(1));
    }
    return separators;
}

// Adds each English text that stands beside a Japanese one.
void AddEnglishOf(const JsonValue& value, std::set<std::string>& texts) {
    if (const auto* list = value.As<JsonValue::Array>()) {
        // Lists have no texts of their own, but their elements may be objects with texts at any
        // depth.
        for (const JsonValue& each : *list) AddEnglishOf(each, texts);
    }
    const auto* object = value.As<JsonValue::Object>();
    if (!object) return;
    // Without "ja" beside it, "en" may be something other than a translated text, so it isn't
    // taken.
    const JsonValue* english = object->Contains("ja") ? object->Find("en") : nullptr;
    if (english && english->As<std::string>()) texts.insert(english->Get<std::string>());
    // The search also goes into objects that already gave a text. Strings and numbers end it, as
    // they are neither list nor object.
    for (const auto& [key, each] : *object) AddEnglishOf(each, texts);
}

// The name of the function that reads a key: "guild_member_Info" is read by GuildMemberInfo.
std::string AccessorOf(std::string_view key) {
    std::string accessor;
    bool begins = true;
    for (char c : key) {
        // Only an underscore makes the next letter a capital. A space is dropped without that
        // effect, so "a b_c" becomes "AbC".
        if (c != '_' && c != ' ') accessor += begins ? static_cast<char>(toupper(c)) : c;
        begins = c == '_';
    }
    return accessor;
}

// Equal counts and a text for each row together mean that the files have no keys beyond the rows,
// as long as the keys of the rows differ.
TEST(BuiltInTexts, EveryAccessorHasItsTextInJapaneseAndEnglish) {
    for (const auto& [table, rows] : Tables) {
        const Texts japanese = Read("ja", table);
        const Texts english = Read("en", table);
        EXPECT_EQ(japanese.Count(), static_cast<int32_t>(rows.size())) << table;
        EXPECT_EQ(english.Count(), static_cast<int32_t>(rows.size())) << table;
        for (const Row& row : rows) {
            // A key that is paired with the wrong accessor in the .inc list would show a wrong
            // text without any error, so the name is derived again from the key.
            EXPECT_EQ(AccessorOf(row.key), row.accessor) << table;
            EXPECT_NE(japanese.ValueOr(row.key, ""), "") << table << " " << row.key;
            // These words are used for counting in other languages. English has none.
            if (row.key.starts_with("unit_count_")) continue;
            EXPECT_NE(english.ValueOr(row.key, ""), "") << table << " " << row.key;
        }
    }
}

TEST(BuiltInTexts, TranslationsKeepKeysAndPlaceholders) {
    auto expectTheGamesNumbers = [](const std::string& text, const std::string& locale) {
        // A text without grouped numbers gives an empty set and passes.
        for (const std::string& separator : GroupSeparatorsOf(text)) {
            EXPECT_EQ(separator, Culture::Of(locale).groupSeparator) << locale << " " << text;
        }
    };
    for (const std::string& locale : Files::FolderNames("content/texts")) {
        for (const auto& [table, rows] : Tables) {
            const Texts original = Read("ja", table);
            for (const auto& [key, text] : Read(locale, table)) {
                // This has to stop the test, because original[key] is read below and needs the
                // key.
                ASSERT_TRUE(original.Contains(key)) << locale << " " << table << " " << key;
                // Some languages write their own name in lower case within a sentence, so this text may contain it.
                if (key == "select_language_confirmation") continue;
                EXPECT_EQ(PlaceholdersOf(text), PlaceholdersOf(original[key])) << locale << " " << table << " " << key;
                expectTheGamesNumbers(text, locale);
                // Dates in this format are read again, so it has to be the same in all languages.
                if (key == "date_time_format_4") EXPECT_EQ(text, original[key]) << locale;
            }
        }
    }
    // These files use the English text itself as the key, so the placeholders are compared with
    // the key and no second file is needed.
    for (const std::string& file : Files::FileNames("sandbox/texts")) {
        std::string path = "sandbox/texts/" + file, locale = file.substr(0, file.find('.'));
        // The files use short names for Chinese, but the culture is looked up by the locale code.
        if (locale == "cn") locale = "zh-Hans";
        if (locale == "tw") locale = "zh-Hant";
        for (const auto& [english, text] : ReadJsonFile<Texts>(path)) {
            EXPECT_NE(english, "") << path << " " << text;
            EXPECT_EQ(PlaceholdersOf(text), PlaceholdersOf(english)) << path << " " << english;
            expectTheGamesNumbers(text, locale);
        }
    }
}

// Without its translation, a text of the server would be shown in English. The other languages leave out names that
// stay the same.
TEST(BuiltInTexts, TextsOfTheServerAreTranslated) {
    std::set<std::string> texts;
    for (std::string folder : {"sandbox/master", "sandbox/world"}) {
        for (const std::string& file : Files::FileNames(folder)) {
            AddEnglishOf(ReadJsonFile<JsonValue>(Files::Join(folder, file)), texts);
        }
    }
    // If the folders were empty or the walk found nothing, the loop below would pass without
    // checking a text.
    ASSERT_GT(texts.size(), 1000u);
    for (const char* language : {"ar", "cn", "ko", "th", "tw"}) {
        const auto translations = ReadJsonFile<Texts>(std::string("sandbox/texts/") + language + ".json");
        for (const std::string& text : texts) {
            // A text without Latin letters, such as "100%", reads the same everywhere. The letter
            // is taken as unsigned because isalpha isn't defined for negative values, which the
            // bytes of UTF-8 can be.
            if (std::ranges::none_of(text, [](unsigned char letter) { return std::isalpha(letter); })) continue;
            EXPECT_TRUE(translations.Contains(text)) << language << " " << text;
        }
    }
}

}  // namespace
