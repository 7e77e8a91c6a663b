#include <httplib.h>

#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/networking/app_version.h"
#include "platform/device/url_opener.h"
#include "tests/app/played_game.h"

namespace app {

class Links : public PlayedGame {
protected:
    void StartBy(const std::string& link) {
        Device::SetStartLink(link);
        BecomeKnown();
        StartGame();
        Tap("LoginPage/LoginButton");
    }
    ~Links() override {
        Device::SetStartLink({});
        UrlOpener::Use({});
        networking::AppVersionCheck::IsDoneRequest = false;
    }
};

TEST_F(Links, ShowTheirArticleAmongHomesGreetings) {
    StartBy("game://news?openNews=cup");
    AnswerFirstQuestions();
    while (!Pointers::Find("SystemNewsModal/Buttons/Close")) {
        TapIfThere("LoginBonusPage/Everywhere");
        Frame();
    }
    See("SystemNewsModal/Buttons/Back");
    // The window grows when the article's picture arrives, and its buttons move.
    auto picture = See("SystemNewsModal/Article/Picture/Image")->Get<common_ui::CommonWebImage>();
    Run(tour->Until("the article's picture", [&] { return picture->IsImageLoaded(); }));
    // The link only has an effect once. It doesn't call the player back from where the article leads.
    Tap("SystemNewsModal/Article/Button");
    See("VersusEnemyEventMatchGroupPage/Item");
    for (int32_t i = 0; i < 60; ++i) Frame();
    Settle();
    EXPECT_TRUE(Pointers::Find("VersusEnemyEventMatchGroupPage"));
    EXPECT_FALSE(Pointers::Find("SystemNewsModal"));
}

TEST_F(Links, TakeTheAccountToTheWebsite) {
    BeginAtHome();
    EndGame();
    std::string opened;
    UrlOpener::Use([&](const std::string& address) { opened = address; });
    Device::SetStartLink("game://webLogin");
    StartGame();
    // The player touches the link again while the game is still starting.
    Device::LinkOpened().Send("game://webLogin");
    See("LoginPage/LoopMovie");
    Run(tour->Until("the website", [&] { return !opened.empty(); }));
    ASSERT_THAT(opened, testing::StartsWith(server.Address() + "/app/webAccount/loginOneTimeToken?token="));
    auto visit = [&] {
        return httplib::Client(server.Address()).Get(opened.substr(server.Address().size()).c_str())->body;
    };
    // The token can be used once.
    EXPECT_THAT(visit(), testing::HasSubstr("新人監督"));
    EXPECT_THAT(visit(), testing::Not(testing::HasSubstr("新人監督")));
}

}  // namespace app
