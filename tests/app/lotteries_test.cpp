#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/navigation/server_actions.h"
#include "engine_core/networking/endpoints/gacha.h"
#include "engine_core/pages/gacha/gacha_page.h"
#include "platform/render/screen.h"
#include "tests/app/played_game.h"

namespace app {

class Lotteries : public PlayedGame {
protected:
    static Ref<pages::GachaPage> Page() {
        auto section = As<pages::GachaPageManager>(pages::MainRootPageManager::Instance()->CurrentPageObject());
        return section ? As<pages::GachaPage>(section->CurrentPageObject()) : Ref<pages::GachaPage>();
    }
};

// If the server refuses the list, the player stays on the same page, and his way back doesn't change.
TEST_F(Lotteries, AreEnteredOnlyOnceTheServerHasListedThem) {
    BeginAtHome();
    Tap("Footer/Team");
    See("FunctionHubTopPage/Tiles");
    server.Add(
        {.path = "gacha/getList", .code = sandbox::ErrorCode::Refused, .data = R"({"errorMessage": "Not now"})"});
    Tap("Footer/Gacha");
    Tap("SystemConfirmationModal/First");
    Tap("FunctionHubTopPage/Characters");
    Tap("PlainCharacterHubTopPage/Back");
    See("FunctionHubTopPage/Tiles");
    Run(GoHome());
    Tap("Footer/Gacha");
    See("GachaPage/Draws");
    // If the page is already open, the link only selects its lottery.
    Ref<pages::GachaPage> page = Page();
    Run(RunServerAction("openPage:gacha:7"));
    EXPECT_EQ(Page(), page);
    EXPECT_EQ(page->Shown().focusGachaSettingMId, 7);
    // When the player comes back, he sees the same lottery again.
    Run(GoToLibrary());
    Tap("CharacterLibrarySelectionPage/Back");
    See("GachaPage/Draws");
    EXPECT_EQ(Page()->Shown().focusGachaSettingMId, 7);
}

// The player goes on playing on another device, and then draws here. The page asks for its lotteries once more, while
// the game is already returning to the title.
TEST_F(Lotteries, AreLeftAfterASingleWindow) {
    BeginAtHome();
    Tap("Footer/Gacha");
    See("GachaPage/Draws");
    for (const char* path : {"gacha/execute", "gacha/getList"}) {
        server.Add({.path = path,
                    .code = sandbox::ErrorCode::LostLogin,
                    .data = R"({"errorMessage": "You are now playing on another device"})"});
    }
    Tap("GachaPage/Single/Button");
    Tap("GachaExecuteConfirmationModal/Execute");
    Tap("SystemConfirmationModal/First");
    See("LoginPage/LoginButton");
    Settle();
    EXPECT_FALSE(Pointers::Find("SystemConfirmationModal/First"));
}

// The first draw of the day is free. After it, the player returns to the lottery.
TEST_F(Lotteries, GiveWhatTheyHaveDrawn) {
    constexpr int64_t FreeOnceADay = 1;
    Screen::Open({.title = "Lotteries", .width = 540, .height = 960});
    BeginAtHome();
    Run(GoToGacha({.focusGachaSettingMId = FreeOnceADay}));
    auto gems = [] { return common_data::Balance(1); };
    int64_t before = gems();
    Tap("GachaPage/Single/Button");
    Tap("GachaExecuteConfirmationModal/Execute");
    Run(tour->GoOnTo("GachaResultPage/Draw", "draw"));
    EXPECT_EQ(gems(), before);
    Tap("GachaResultPage/Buttons/Back");
    See("GachaPage/Draws");
    EXPECT_EQ(Page()->Shown().focusGachaSettingMId, FreeOnceADay);
    Screen::Close();
}

struct RichLotteries : PlayedGame {
    RichLotteries() : PlayedGame({.beginner = sandbox::Beginner::Veteran}) {}
    ~RichLotteries() override { Screen::Close(); }

    static void Picture(const std::string& name) {
        for (int i = 0; i < 40; ++i) Frame();
        Screen::SavePicture(testing::TempDir() + "lotteries_" + name + ".png");
    }
};

// The player draws all prizes of a crate, and then opens the next one. Gear for which he has no room is sold.
TEST_F(RichLotteries, OpenTheNextCrateAndSellWhatHasNoRoom) {
    Screen::Open({.title = "Lotteries", .width = 540, .height = 960});
    BeginAtHome();
    Run(RunServerAction("openPage:gacha:5"));
    int32_t draws = 0;
    for (bool isSold = false; !isSold;) {
        ASSERT_LT(draws, 6) << "The first crate contains boots";
        if (draws++ > 0) Tap("GachaResultPage/Buttons/Back");
        Tap("GachaPage/Multi/Button");
        Tap("GachaExecuteConfirmationModal/Execute");
        while (!Pointers::Find("GachaResultPage/Buttons/Back", true)) {
            if (Pointers::Find("AutoSellConfirmationModal/Close", true)) {
                isSold = true;
                Picture("sold");
                Tap("AutoSellConfirmationModal/Close");
            }
            for (const char* next : {"Films/Everywhere", "Multi/Everywhere", "SystemImageModal/Close"})
                TapIfThere(next);
            Frame();
        }
    }
    for (; draws < 6; ++draws) {
        auto draw = networking::GachaExecuteAPI::ConnectAsync(
            {.mGachaCategoryId = 51, .mGachaSettingId = 5, .gachaCount = 10, .bundleCount = 1}, {});
        while (!draw.IsDone()) Frame();
        ASSERT_EQ(draw.Result().contentListList.Count(), 10);
    }
    Tap("GachaResultPage/Buttons/Back");
    Tap("More/Box");
    See("GachaBoxDetailModal/Icon");
    Picture("empty_crate");
    Tap("GachaBoxDetailModal/Highlights");
    See("GachaBoxHighlightRewardConfirmationModal/Icon");
    Picture("crates");
    Tap("GachaBoxHighlightRewardConfirmationModal/Close");
    Tap("GachaBoxDetailModal/Reset");
    Hold("SystemConfirmationModal/Second");
    Run(tour->Gone("GachaBoxDetailModal"));
    Picture("next_crate");
    Tap("GachaPage/Single/Button");
    Tap("GachaExecuteConfirmationModal/Cancel");

    // Lotteries for tickets also show their chances.
    Run(RunServerAction("openPage:gacha:101"));
    Picture("tickets");
    Tap("GachaPage/Rates");
    Tap("GachaProbabilityListModal/Item");
    See("GachaProbabilityDetailModal/Close");
    Picture("rates");
    Tap("GachaProbabilityDetailModal/Close");
    Tap("GachaProbabilityListModal/Close");
    Run(RunServerAction("openPage:gacha:7"));
    while (!Pointers::Find("GachaPage/Multi/Button", true)) {
        TapIfThere("SystemImageModal/Close");
        Frame();
    }
    // He pays nothing for gear that would be sold at once.
    Tap("GachaPage/Multi/Button");
    See("SystemConfirmationModal/Second");
    Picture("full");
    Tap("SystemConfirmationModal/First");
    See("HomePage");
}

}  // namespace app
