/*
 * Fills in the window that asks for a date before purchases. One test registers a date and looks
 * for the limit in yen in the window that follows, and the other types Arabic digits into the
 * year.
 */
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/shop/purchase_age_confirmation_modal.h"
#include "platform/text/string_tables.h"
#include "platform/ui/input.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::pages {
namespace {

class PurchaseAgeTest : public GameScreenTest {};

// The text uses markup, so the currency's sign must not be read as a tag.
TEST_F(PurchaseAgeTest, TheLimitIsShownWithItsCurrency) {
    Run(localizations::LocalizationManager::Instance().InitializeAsync({}));
    StringTables::SelectLocale("en");
    Run(common_ui::OpenWindow<PurchaseAgeConfirmationModal>({}));
    Frames(60);
    const char* parts[] = {"2020", "1", "1"};
    // Fields are filled in the order in which the search returns them, so year, month and day must
    // come in that order and there may be no more than three.
    for (int32_t i = 0; const auto& input : ui->modalManager->Owner().GetAllInChildren<InputField>()) {
        input->SetText(parts[i++]);
    }
    Tap(ButtonOf(*ui->modalManager, "Register"));
    // The answer appears in the front modal manager, not in the one that holds the form.
    Until([&] {
        auto labels = ui->frontModalManager->Owner().GetAllInChildren<Label>();
        return labels.Any(
            [](const Ref<Label>& label) { return label->Body().Text().find("¥5,000") != std::string::npos; });
    });
    StringTables::SelectLocale("ja");
}

TEST_F(PurchaseAgeTest, ArabicKeyboardsCanWriteTheDate) {
    Run(common_ui::OpenWindow<PurchaseAgeConfirmationModal>({}));
    Frames(60);
    Ref<InputField> year = ui->modalManager->Owner().GetInChildren<InputField>();
    Tap(year->Owner());
    // Of the five characters typed, the letter is dropped and four digits stay as written; Arabic
    // ones aren't converted.
    Input::Add({.kind = WindowEvent::Kind::Text, .text = "١٩x٩0"});
    Frames(2);
    EXPECT_EQ(year->Text(), "١٩٩0");
}

}  // namespace
}  // namespace engine_core::pages
