#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/ordered_map.h"

namespace engine_core::localizations {

// The texts behind the keys that server data carries, in the player's language.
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
    // Puts texts in place of the keys that the text holds: longer keys first, of equal ones the older first. A key of
    // the given text is also replaced inside of what was put in; a key that only comes in that way is not.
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
    // All keys sorted by their bytes, so that those with the same beginning are neighbors. Made for the first search.
    mutable std::vector<Candidate> sorted;
};

}  // namespace engine_core::localizations
