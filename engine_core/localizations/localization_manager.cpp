/*
 * Starts the text system, lists the languages for the menu and loads tables in advance. The list
 * is built from the locale codes of StringTables: each code is turned into an enum name, and
 * DisplayNameOf supplies the name to show. A code that fails at either step is logged and left
 * out, so it doesn't stop the others.
 */
#include "engine_core/localizations/localization_manager.h"

#include "platform/data/text.h"
#include "platform/text/string_tables.h"

namespace engine_core::localizations {
namespace {

// Each name in the language's own writing, whatever language the game shows.
const char* DisplayNameOf(SupportedLanguage language) {
    switch (language) {
        case SupportedLanguage::ar: return "العربية";
        case SupportedLanguage::zh_Hans: return "简体中文";
        case SupportedLanguage::zh_Hant: return "繁體中文";
        case SupportedLanguage::en: return "English";
        case SupportedLanguage::fr: return "Français";
        case SupportedLanguage::de: return "Deutsch";
        case SupportedLanguage::it: return "Italiano";
        case SupportedLanguage::ja: return "日本語";
        case SupportedLanguage::ko: return "한국어";
        case SupportedLanguage::pt: return "Português";
        case SupportedLanguage::es: return "Español";
        case SupportedLanguage::th: return "ภาษาไทย";
        // The caller takes nullptr as a language that can't be listed, and logs a warning.
        default: return nullptr;
    }
}

}  // namespace

LocalizationManager::LocalizationManager() = default;
LocalizationManager::~LocalizationManager() = default;

Task<> LocalizationManager::InitializeAsync(CancellationToken token) {
    // The list below reads the locales, so the start has to be finished first.
    co_await StringTables::Start(token);
    InitializeAvailableLocalizationCodes();
}

Task<> LocalizationManager::PreloadStringTablesAsync(CancellationToken token) {
    List<std::string> names;
    // Going through the names of the enum means that a newly added table type is preloaded without
    // a change here.
    for (const auto& [name, type] : NamesOf(LocalizationTableType()).All()) {
        names.Add(StringTableName(static_cast<LocalizationTableType>(type)));
    }
    co_await StringTables::Preload(std::move(names), token);
}

void LocalizationManager::InitializeAvailableLocalizationCodes() {
    // The assignment drops the old list, so a repeated call adds no duplicates. The text of this
    // entry is stored as it reads now and doesn't follow a later change of the language.
    availableLocalizationData = {{SupportedLanguage::None, commonNoun.SupportedLanguageNone()}};
    for (const std::string& code : StringTables::Locales()) {
        // Enum names can't contain hyphens, so zh-Hans is looked up as zh_Hans.
        std::string name = ReplaceAll(code, "-", "_");
        Optional<SupportedLanguage> language = EnumOf<SupportedLanguage>(name);
        if (!language) {
            Log::Warning("unknown locale code (" + code + "->" + name + ") in SupportedLanguage");
        } else if (const char* displayName = DisplayNameOf(*language)) {
            availableLocalizationData.Add({*language, displayName});
        } else {
            Log::Warning("unknown locale code (" + name + ") in languageList");
        }
    }
}

}  // namespace engine_core::localizations
