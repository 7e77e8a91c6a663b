#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace platform {
class StringTable;
}

namespace engine_core::localizations {

// The tables of built-in texts. The string table of each is named after it: "ButtonTexts", "TrainingTexts".
ENUM(LocalizationTableType, Button, ModalTitleAndMessage, ToastMessage, ParamUnitAndFormat, CharacterStatus,
     MainPageHeader, Adv, Training, InGameSingleBattle, InGameGuildBattle, HelpCategory, Tips, CommonNoun,
     CommonMessage)

std::string StringTableName(LocalizationTableType type);

// The typed view of one string table. Texts are read anew at each call, so that a change of language shows at the next.
//
// The texts of a table are rows in texts/*.inc: the accessor and the key it reads. Its class declares the accessors
// from them, text_accessors.cpp defines them.
class LocalizationTableBase {
public:
    LocalizationTableType TableType() const { return type; }

    // The text of a key that comes from data; empty if there is none.
    std::string TextOrEmpty(std::string_view key) const;

protected:
    explicit LocalizationTableBase(LocalizationTableType type);

    // A key without an entry gives the text that says so.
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
