/*
 * Opens the real windows of ApiScreen in a game screen and taps their buttons as a player would.
 * Asking takes two steps: the first Run waits until the window is open, the second until it is
 * answered. Frames have to pass between these steps, because windows need time to open and close.
 */
#include "engine_core/networking/api_screen.h"

#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "engine_core/networking/error_replies.h"
#include "platform/render/screen.h"
#include "platform/text/string_tables.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::networking {
namespace {

class ApiScreenTest : public GameScreenTest {
protected:
    // The window and the locale have to be there before the base class builds its screen, and
    // TearDown goes the opposite way.
    void SetUp() override {
        Screen::Open({.title = "Server", .width = 540, .height = 960});
        StringTables::SelectLocale("en");
        GameScreenTest::SetUp();
    }
    void TearDown() override {
        GameScreenTest::TearDown();
        StringTables::SelectLocale("ja");
        Screen::Close();
    }

    void TapButton(const char* text) {
        Frames(30);
        Tap(ButtonOf(*ui->frontModalManager, text));
    }

    Ref<ApiScreen> screen = New<ApiScreen>();
};

TEST_F(ApiScreenTest, AsksAboveWindowsThatStillOpenAndUnderTheSignOfLoading) {
    // Held until the end of the test, so every tap has to reach its button although the loading
    // sign is shown.
    ScopedHold loading = screen->HoldLoading();
    ApiScreen::Answer answer = Run(screen->Ask({.content = "The server has failed.", .buttons = {{.text = "Close"}}}));
    TapButton("Close");
    EXPECT_EQ(Run(answer), 0);
    Task<bool> wasPressed = Run(screen->OpenError({.errorText = "The server has failed.", .buttonText = "Store"}));
    TapButton("Store");
    EXPECT_TRUE(Run(wasPressed));

    CancellationSource newer;
    answer = Run(screen->Ask({.content = "Old", .buttons = {{.text = "OK"}}}, newer.Token()));
    // Cancelling must do both: end the answer with an exception and take the window off the
    // screen, or it would cover the next one.
    newer.Cancel();
    EXPECT_THROW(Run(answer), CancelledError);
    Frames(60);
    EXPECT_FALSE(ui->frontModalManager->GetTopModalWindow());
}

TEST_F(ApiScreenTest, TellsHowLongTheServerIsClosed) {
    MaintenanceAPIResponse maintenance;
    maintenance.errorMessage = "We are mowing the pitch and painting fresh lines.\nSee you after the break!";
    maintenance.maintenanceStartAt = "2030-01-02 03:00:00";
    maintenance.maintenanceEndAt = "2030-01-02 06:30:00";
    maintenance.twitterUrl = "https://example.com/news";
    Run(screen->OpenMaintenance(maintenance));
    Frames(40);
    // The picture is for looking at and is compared with nothing.
    Screen::SavePicture(testing::TempDir() + "window_maintenance.png");
    TapButton("Title Screen");
    Frames(60);
    EXPECT_FALSE(ui->frontModalManager->GetTopModalWindow());
}

}  // namespace
}  // namespace engine_core::networking
