/*
 * Translates between the game's languages and the codes that others use for them. All codes derive
 * from the enumerators' names, except for the two Chinese ones, which the API and the official
 * site call differently. The methods for the current language read the save data, whereas
 * SelectedLanguage and IsRTL go by the locale of the string tables.
 */
#include "engine_core/utilities/language_utility.h"

#include "engine_core/save_data/local_save_manager.h"
#include "platform/data/text.h"
#include "platform/text/string_tables.h"

namespace engine_core::utilities {

using localizations::SupportedLanguage;

// zh_Hans becomes "zh-Hans". Renaming an enumerator therefore changes the code that is sent out.
std::string LanguageUtility::GetLanguageCode(SupportedLanguage language) {
    return ReplaceAll(NameOf(language), "_", "-");
}

std::string LanguageUtility::GetLanguageCodeForAPI(SupportedLanguage language) {
    if (language == SupportedLanguage::zh_Hans) return "cn";
    if (language == SupportedLanguage::zh_Hant) return "tw";
    return GetLanguageCode(language);
}

std::string LanguageUtility::GetLanguageCodeForOfficialSite(SupportedLanguage language) {
    if (language == SupportedLanguage::zh_Hans) return "zh-cn";
    if (language == SupportedLanguage::zh_Hant) return "zh-tw";
    return GetLanguageCode(language);
}

std::string LanguageUtility::GetCurrentLanguageCode() {
    return GetLanguageCode(save_data::LocalSaveManager::SaveData().SelectLanguage);
}

std::string LanguageUtility::GetCurrentLanguageCodeForAPI() {
    return GetLanguageCodeForAPI(save_data::LocalSaveManager::SaveData().SelectLanguage);
}

std::string LanguageUtility::GetCurrentLanguageCodeForOfficialSite() {
    return GetLanguageCodeForOfficialSite(save_data::LocalSaveManager::SaveData().SelectLanguage);
}

SupportedLanguage LanguageUtility::SelectedLanguage() {
    const std::string& locale = StringTables::SelectedLocale();
    // The reverse of GetLanguageCode: "zh-Hans" is looked up as zh_Hans.
    const int64_t* language = NamesOf(SupportedLanguage()).ValueOf(ReplaceAll(locale, "-", "_"));
    if (!language) throw ArgumentError("locale", "The game doesn't know the language " + locale);
    return static_cast<SupportedLanguage>(*language);
}

// Throws for an unknown locale, as SelectedLanguage does.
bool LanguageUtility::IsRTL() {
    SupportedLanguage language = SelectedLanguage();
    return language == SupportedLanguage::ar || language == SupportedLanguage::ur;
}

}  // namespace engine_core::utilities
