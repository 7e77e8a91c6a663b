#pragma once

#include "engine_core/localizations/adv_table.h"
#include "engine_core/localizations/button_table.h"
#include "engine_core/localizations/character_status_table.h"
#include "engine_core/localizations/common_message_table.h"
#include "engine_core/localizations/common_noun_table.h"
#include "engine_core/localizations/help_category_table.h"
#include "engine_core/localizations/in_game_guild_battle_table.h"
#include "engine_core/localizations/in_game_single_battle_table.h"
#include "engine_core/localizations/main_page_header_table.h"
#include "engine_core/localizations/modal_title_and_message_table.h"
#include "engine_core/localizations/param_unit_and_format_table.h"
#include "engine_core/localizations/supported_language.h"
#include "engine_core/localizations/tips_table.h"
#include "engine_core/localizations/toast_message_table.h"
#include "engine_core/localizations/training_table.h"
#include "platform/objects/singleton.h"

namespace engine_core::localizations {

// The client's own texts, in the selected language:
//
//     Texts().Button().Close()
//
// The texts can be read at any time, even before `InitializeAsync`. Keys in the server's data belong to the language
// dictionary, not to these tables.
class LocalizationManager : public Singleton<LocalizationManager> {
public:
    struct Language {
        SupportedLanguage language;
        std::string displayName;
    };

    LocalizationManager();
    ~LocalizationManager() override;

    // Waits for the text system and lists the languages anew.
    Task<> InitializeAsync(CancellationToken token);
    // Loads all tables of the selected language, so that no later read blocks a frame.
    Task<> PreloadStringTablesAsync(CancellationToken token);

    // The languages that the player can choose from, in the order of the menu. Each name is written in its own
    // language. The first entry means that no language is selected.
    const List<Language>& AvailableLocalizationData() const { return availableLocalizationData; }

    const ButtonTable& Button() const { return button; }
    const ModalTitleAndMessageTable& ModalTitleAndMessage() const { return modalTitleAndMessage; }
    const localizations::ToastMessageTable& ToastMessageTable() const { return toastMessageTable; }
    const ParamUnitAndFormatTable& ParamUnitAndFormat() const { return paramUnitAndFormat; }
    const CharacterStatusTable& CharacterStatus() const { return characterStatus; }
    const AdvTable& Adv() const { return adv; }
    const MainPageHeaderTable& MainPageHeader() const { return mainPageHeader; }
    const TrainingTable& Training() const { return training; }
    const InGameSingleBattleTable& InGameSingleBattle() const { return inGameSingleBattle; }
    const InGameGuildBattleTable& InGameGuildBattle() const { return inGameGuildBattle; }
    const HelpCategoryTable& HelpCategory() const { return helpCategory; }
    const TipsTable& Tips() const { return tips; }
    const CommonNounTable& CommonNoun() const { return commonNoun; }
    const CommonMessageTable& CommonMessage() const { return commonMessage; }

private:
    void InitializeAvailableLocalizationCodes();

    ButtonTable button;
    ModalTitleAndMessageTable modalTitleAndMessage;
    localizations::ToastMessageTable toastMessageTable;
    ParamUnitAndFormatTable paramUnitAndFormat;
    CharacterStatusTable characterStatus;
    AdvTable adv;
    MainPageHeaderTable mainPageHeader;
    TrainingTable training;
    InGameSingleBattleTable inGameSingleBattle;
    InGameGuildBattleTable inGameGuildBattle;
    HelpCategoryTable helpCategory;
    TipsTable tips;
    CommonNounTable commonNoun;
    CommonMessageTable commonMessage;
    List<Language> availableLocalizationData;
};

}  // namespace engine_core::localizations

namespace engine_core {

inline const localizations::LocalizationManager& Texts() {
    return localizations::LocalizationManager::Instance();
}

}  // namespace engine_core
