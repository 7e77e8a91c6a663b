#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/pages/main/server_actions.h"
#include "platform/render/screen.h"
#include "tests/app/played_game.h"

namespace app {

// What a player meets around his home page, with pictures to look at.
class Home : public PlayedGame {
protected:
    void SetUp() override {
        Screen::Open({.title = "Home", .width = 540, .height = 960});
        BecomeKnown();
        StartGame();
        Tap("LoginPage/LoginButton");
        AnswerFirstQuestions();
    }
    void TearDown() override { Screen::Close(); }

    static void Picture(const std::string& name) {
        for (int i = 0; i < 12; ++i) FrameLoop::RunFrame(0.1);
        for (int i = 0; i < 30; ++i) Frame();
        Screen::Draw();
        Screen::SavePicture(testing::TempDir() + "home_" + name + ".png");
    }
};

TEST_F(Home, TheDayBeginsWithABonusAndTheNews) {
    See("LoginBonusPage/Today");
    Picture("login_bonus");
    Tap("LoginBonusPage/Everywhere");
    See("SystemNewsModal/Item");
    Picture("news");
    Tap("SystemNewsModal/Item");
    Picture("article");
    Tap("SystemNewsModal/Buttons/Back");
    Tap("SystemNewsModal/Buttons/Close");
    Run(tour->Gone("SystemNewsModal"));
    Picture("home");
}

}  // namespace app
