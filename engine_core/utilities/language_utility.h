#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/localizations/supported_language.h"

namespace engine_core::utilities {

// The names of the game's languages outside of the game.
struct LanguageUtility {
    // The language as a locale: "ja", "zh-Hans".
    static std::string GetLanguageCode(localizations::SupportedLanguage language);
    static std::string GetLanguageCodeForAPI(localizations::SupportedLanguage language);
    static std::string GetLanguageCodeForOfficialSite(localizations::SupportedLanguage language);

    // The locale of the language that the player has chosen; "None" before that.
    static std::string GetCurrentLanguageCode();
    static std::string GetCurrentLanguageCodeForAPI();
    static std::string GetCurrentLanguageCodeForOfficialSite();

    // The language that texts are shown in now. One that the game doesn't know is an argument error.
    static localizations::SupportedLanguage SelectedLanguage();
    // Whether it is written from right to left.
    static bool IsRTL();
};

}  // namespace engine_core::utilities
