#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/localizations/supported_language.h"

namespace engine_core::utilities {

// The codes of the game's languages, for use outside of the game.
struct LanguageUtility {
    // The language as a locale: "ja", "zh-Hans".
    static std::string GetLanguageCode(localizations::SupportedLanguage language);
    static std::string GetLanguageCodeForAPI(localizations::SupportedLanguage language);
    static std::string GetLanguageCodeForOfficialSite(localizations::SupportedLanguage language);

    // The locale of the language that the player has chosen; "None" if he hasn't chosen one.
    static std::string GetCurrentLanguageCode();
    static std::string GetCurrentLanguageCodeForAPI();
    static std::string GetCurrentLanguageCodeForOfficialSite();

    // The language in which texts are shown. Throws an argument error if the game doesn't know it.
    static localizations::SupportedLanguage SelectedLanguage();
    // Whether the language is written from right to left.
    static bool IsRTL();
};

}  // namespace engine_core::utilities
