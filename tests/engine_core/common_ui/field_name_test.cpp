#include "engine_core/common_ui/default_screens/field_name.h"

#include <gtest/gtest.h>

#include "platform/text/string_tables.h"

namespace engine_core::common_ui {
namespace {

TEST(FieldNameTest, SaysWhatAMemberMeansInThePlayersLanguage) {
    struct Case {
        const char* field;
        const char* english;
        const char* japanese;
    };
    for (const Case& c : {
             // The game's own texts are used first, then the longest phrases of the vocabulary.
             Case{"closeButton", "Close", "閉じる"},
             Case{"winCountText", "Win count", "勝利数"},
             Case{"enemyCombatPowerText", "Enemy rating", "相手総合力"},
             // In Japanese, the verb comes last.
             Case{"changeDeckButton", "Change lineup", "編成変更"},
             Case{"UIZorkButton", "Zork", "Zork"},
         }) {
        for (auto [locale, wanted] : {std::pair("en", c.english), std::pair("ja", c.japanese)}) {
            StringTables::SelectLocale(locale);
            EXPECT_EQ(FieldName(c.field).InWords({"ButtonTexts"}), wanted);
        }
    }
}

}  // namespace
}  // namespace engine_core::common_ui
