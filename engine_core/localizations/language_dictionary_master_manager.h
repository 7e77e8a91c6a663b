#pragma once

#include "engine_core/localizations/language_dictionary.h"
#include "platform/objects/singleton.h"

namespace engine_core::localizations {

// Shows the texts for the keys in the server's data. The client's own texts are in LocalizationManager. The two don't
// use each other.
class LanguageDictionaryMasterManager : public Singleton<LanguageDictionaryMasterManager> {
public:
    bool HasKey(std::string_view key) const { return dictionary.Find(key) != nullptr; }
    // If there is no entry, this returns false and sets an empty text.
    bool TryGetValue(std::string_view key, std::string& value) const {
        const std::string* text = dictionary.Find(key);
        value = text ? *text : std::string();
        return text != nullptr;
    }
    // Returns an empty text if there is no entry.
    std::string GetValue(std::string_view key) const { return GetValueOrDefault(key, {}); }
    // Returns the key itself if there is no entry.
    std::string GetValueOrDefault(std::string_view key) const { return GetValueOrDefault(key, key); }
    std::string GetValueOrDefault(std::string_view key, std::string_view defaultValue) const {
        const std::string* text = dictionary.Find(key);
        return text ? *text : std::string(defaultValue);
    }

    bool HasKeyPartOfText(std::string_view text) const { return dictionary.HasKeyIn(text); }
    // The text with the keys in it replaced by what they stand for.
    std::string GetStringPartOfText(std::string text) const { return dictionary.ReplaceKeys(std::move(text)); }

    // The manager of the language tables calls this after each load, download and deletion.
    void SetDictionary(LanguageDictionary value) { dictionary = std::move(value); }

private:
    LanguageDictionary dictionary;
};

}  // namespace engine_core::localizations
