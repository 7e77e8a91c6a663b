#include "benchmarks/figure.h"
#include "engine_core/localizations/language_dictionary.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/text/string_tables.h"

namespace {

using engine_core::localizations::LanguageDictionary;

// A dictionary of the real size, whose keys begin with the same letters.
LanguageDictionary MakeDictionary() {
    LanguageDictionary::Entries entries;
    for (int32_t i = 0; i < 50'000; ++i) {
        std::string key = std::string(i % 2 ? "m_chara_name_" : "m_ability_description_") + std::to_string(i);
        entries.Set(key, "A text of the usual length");
    }
    return LanguageDictionary(std::move(entries));
}

// A page of the gift box, right after the dictionary has been loaded.
void ReplaceKeysIn100Rows(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        LanguageDictionary dictionary = MakeDictionary();
        state.ResumeTiming();
        for (int32_t row = 0; row < 100; ++row) {
            std::string text = "You got 3 of m_chara_name_" + std::to_string(row * 400 + 1) + " for your long service!";
            benchmark::DoNotOptimize(dictionary.ReplaceKeys(text));
        }
    }
}

const benchmarks::Milliseconds replaceKeys("localizations/keys_in_100_rows", 20, ReplaceKeysIn100Rows);

void ReadText(benchmark::State& state) {
    platform::StringTables::SelectLocale("ja");
    for (auto _ : state) benchmark::DoNotOptimize(engine_core::Texts().CommonNoun().SupportedLanguageNone());
}

// The least work that a look-up needs: finding the key in a map, and copying the text.
void FindAndCopy(benchmark::State& state) {
    std::vector<std::string> keys;
    for (int32_t i = 0; i < 435; ++i) keys.push_back("text_number_" + std::to_string(i));
    std::unordered_map<std::string_view, std::string> texts;
    for (const std::string& key : keys) texts.emplace(key, "指定なし");
    texts.emplace("supported_language_none", "指定なし");
    std::string_view wanted = "supported_language_none";
    for (auto _ : state) {
        benchmark::DoNotOptimize(wanted);
        benchmark::DoNotOptimize(std::string(texts.find(wanted)->second));
    }
}

const benchmarks::Times readText("localizations/read_text", 2, ReadText, FindAndCopy);

}  // namespace
