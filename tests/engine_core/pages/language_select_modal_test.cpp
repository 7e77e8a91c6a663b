/*
 * Opens the language window while "en" is selected, leaves it with the Android back key, and
 * checks that the locale is still the one chosen beforehand.
 */
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/title/title_windows.h"
#include "platform/text/string_tables.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::pages {
namespace {

class LanguageSelectTest : public GameScreenTest {};

TEST_F(LanguageSelectTest, OpeningItChangesNothing) {
    Run(localizations::LocalizationManager::Instance().InitializeAsync({}));
    StringTables::SelectLocale("en");
    Run(common_ui::OpenWindow<LanguageSelectModal>({}));
    Frames(10);
    EXPECT_EQ(StringTables::SelectedLocale(), "en");
    As<common_ui::ModalBase<>>(ui->modalManager->GetTopModalWindow())->OnClickAndroidBackKey();
    Until([&] { return !ui->modalManager->GetTopModalWindow(); });
    // The selected locale is static state that outlasts this test, so the test must not end on
    // "en".
    StringTables::SelectLocale("ja");
}

}  // namespace
}  // namespace engine_core::pages
