#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/ordered_map.h"

namespace engine_core::localizations {

// The texts for the keys in the server's data, in the player's language.
class LanguageDictionary {
public:
    using Entries = OrderedMap<std::string, std::string>;

    LanguageDictionary() = default;
    explicit LanguageDictionary(Entries entries) : entries(std::move(entries)) {}
    LanguageDictionary(LanguageDictionary&&) = default;
    LanguageDictionary& operator=(LanguageDictionary&&) = default;

    const Entries& All() const { return entries; }
    const std::string* Find(std::string_view key) const { return entries.Find(key); }

    bool HasKeyIn(std::string_view text) const;
    // Replaces all keys in a text by their texts. Longer keys are replaced first, and among equally long ones the
    // earlier ones. If a key was in the original text, it is also replaced within texts that were inserted; all other
    // keys stay there.
    std::string ReplaceKeys(std::string text) const;

private:
    struct Candidate {
        std::string_view key;
        const std::string* text;
        int32_t order;  // its place in the dictionary
    };

    // Calls `found` for each key that begins at the start of the text.
    template <class Found>
    void KeysAtStart(std::string_view text, Found found) const;
    void Index() const;

    Entries entries;
    // All keys, sorted by their bytes, so that those with the same beginning are next to each other. The list is made
    // for the first search.
    mutable std::vector<Candidate> sorted;
};

}  // namespace engine_core::localizations
