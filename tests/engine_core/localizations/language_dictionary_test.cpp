/*
 * Checks how dictionary keys inside a text are replaced and what the manager answers for keys it
 * doesn't have. Fixed cases pin down the order of replacement, and a slow version written here
 * serves as the model for 300 rounds of random texts. The last test goes through the manager,
 * first without a dictionary and then with a small one.
 */
#include "engine_core/localizations/language_dictionary_master_manager.h"

#include <gmock/gmock.h>

using namespace engine_core::localizations;

namespace {

using Entries = LanguageDictionary::Entries;

TEST(LanguageDictionary, ReplacesTheKeysInAText) {
    struct Case {
        Entries entries;
        std::string text;
        std::string expected;
    };
    // In the third case "ab" becomes "a1", which gives "a1 a", and then "a" becomes "Z". With
    // "選ab", "ab" has two characters and goes first: "選c", then "abc". Counted in bytes, "選" would
    // go first and the result would be "cc".
    const Case cases[] = {
        {{{"ab", "X"}, {"a", "Y"}}, "ab a", "X Y"},
        {{{"a", "Y"}, {"ab", "X"}}, "ab", "X"},
        // Inserted texts are also searched, but only for keys that the original text contains.
        {{{"ab", "a1"}, {"a", "Z"}}, "ab a", "Z1 Z"},
        {{{"a", "bc"}, {"bc", "Q"}}, "a", "bc"},
        {{{"a", "aa"}}, "a a", "aa aa"},
        {{{"aa", "b"}}, "aaa", "ba"},
        // If two keys have the same length, the older one is replaced first. The length is counted in characters, not
        // in bytes.
        {{{"b", "1"}, {"a", "b"}}, "ab", "b1"},
        {{{"選", "ab"}, {"ab", "c"}}, "選ab", "abc"},
        {{{"A", "x"}, {"", "y"}}, "a", "a"},
        {{{"a", "x"}}, "", ""},
        {{}, "a", "a"},
    };
    for (const Case& c : cases) {
        LanguageDictionary dictionary(c.entries);
        EXPECT_EQ(dictionary.ReplaceKeys(c.text), c.expected) << c.text;
    }
}

// A simple version for comparison. It looks for each key, one after the other.
std::string ReplaceOneByOne(const Entries& entries, std::string text) {
    // The keys are chosen before anything is replaced, so a key that appears only through an
    // inserted text isn't used.
    std::vector<Entries::value_type> found;
    for (const auto& entry : entries) {
        if (text.find(entry.first) != std::string::npos) found.push_back(entry);
    }
    std::vector<const Entries::value_type*> order;
    // These pointers lead into found, which must not grow from here on.
    for (const auto& entry : found) order.push_back(&entry);
    // The stable sort keeps the older entry first among equal lengths. Bytes can stand for
    // characters here because the random keys consist of a, b and c.
    std::stable_sort(order.begin(), order.end(),
                     [](const auto* a, const auto* b) { return a->first.size() > b->first.size(); });
    for (const auto* entry : order) {
        std::string next;
        size_t from = 0;
        // The search goes on behind the match in the old text, so "aaa" with "aa" gives one
        // replacement. An empty key would keep this loop from advancing, but randomText gives at
        // least one letter.
        for (size_t at; (at = text.find(entry->first, from)) != std::string::npos; from = at + entry->first.size()) {
            next += text.substr(from, at - from) + entry->second;
        }
        text = next + text.substr(from);
    }
    return text;
}

TEST(LanguageDictionary, AgreesWithASearchForEveryKey) {
    // The start value is fixed, so a failure can be repeated.
    uint32_t state = 7;
    auto randomText = [&state](uint32_t longest) {
        std::string text;
        state = state * 1664525 + 1013904223;
        for (uint32_t length = 1 + (state >> 8) % longest; length > 0; --length) {
            state = state * 1664525 + 1013904223;
            // With three letters and short keys, overlapping and nested keys are frequent. The
            // higher bits are used because the low bits of such a generator repeat quickly.
            text += static_cast<char>('a' + (state >> 16) % 3);
        }
        return text;
    };
    for (int32_t round = 0; round < 300; ++round) {
        Entries entries;
        for (int32_t i = 0; i < 12; ++i) entries.Set(randomText(5), randomText(3));
        LanguageDictionary dictionary(entries);
        std::string text = randomText(20);
        ASSERT_EQ(dictionary.ReplaceKeys(text), ReplaceOneByOne(entries, text)) << text;
        auto occurs = [&text](const auto& entry) { return text.find(entry.first) != std::string::npos; };
        ASSERT_EQ(dictionary.HasKeyIn(text), std::any_of(entries.begin(), entries.end(), occurs)) << text;
    }
}

// A missing key gives the key itself or the passed default, an empty text, or false. An entry with
// an empty value counts as present.
TEST(LanguageDictionary, HasThreeAnswersForAMissingKey) {
    LanguageDictionaryMasterManager manager;
    std::string value = "before";
    EXPECT_EQ(manager.GetValueOrDefault("name_1"), "name_1");

    manager.SetDictionary(LanguageDictionary({{"name_1", "Aoi"}, {"empty", ""}}));
    EXPECT_EQ(manager.GetValueOrDefault("name_1"), "Aoi");
    EXPECT_EQ(manager.GetValueOrDefault("empty"), "");
    EXPECT_EQ(manager.GetValueOrDefault("Name_1"), "Name_1");
    EXPECT_EQ(manager.GetValueOrDefault("name_2", "nobody"), "nobody");
    EXPECT_EQ(manager.GetValue("name_2"), "");
    EXPECT_FALSE(manager.TryGetValue("name_2", value));
    // The failed attempt also clears the old value "before".
    EXPECT_EQ(value, "");
    EXPECT_EQ(manager.GetStringPartOfText("name_1 joined"), "Aoi joined");
}

}  // namespace
