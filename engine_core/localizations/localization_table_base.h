#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace platform {
class StringTable;
}

namespace engine_core::localizations {

// The tables of the client's own texts. Their files have the same names with "Texts" behind them, such as
// "ButtonTexts".
ENUM(LocalizationTableType, Button, ModalTitleAndMessage, ToastMessage, ParamUnitAndFormat, CharacterStatus,
     MainPageHeader, Adv, Training, InGameSingleBattle, InGameGuildBattle, HelpCategory, Tips, CommonNoun,
     CommonMessage)

std::string StringTableName(LocalizationTableType type);

// Access to one table of texts. Each call reads the text again, so that a change of the language takes effect at once.
//
// The rows in texts/*.inc list the functions of a table and the keys that they read. The class declares these
// functions, and text_accessors.cpp defines them.
class LocalizationTableBase {
public:
    LocalizationTableType TableType() const { return type; }

    // The text for a key that comes from data. Empty if there is none.
    std::string TextOrEmpty(std::string_view key) const;

protected:
    explicit LocalizationTableBase(LocalizationTableType type);

    // The text for this key. If it is missing, the result is a text that says so.
    std::string LoadString(std::string_view key) const;
    Task<std::string> LoadStringAsync(std::string key, CancellationToken token) const;

    // Throws an error for a value without a text.
    template <class Enum>
    [[noreturn]] static void ThrowOutOfRange(const char* parameter, Enum value) {
        throw ArgumentOutOfRangeError(parameter, std::string("There is no text for ") + parameter + " " +
                                                     std::to_string(static_cast<int32_t>(value)));
    }

private:
    LocalizationTableType type;
    StringTable* table;
};

}  // namespace engine_core::localizations
