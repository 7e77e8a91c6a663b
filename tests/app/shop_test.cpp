#include "app/stand_in_store.h"
#include "engine_core/common_data/shop/billing_reward_data.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/common_ui/points/point_windows.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/navigation/server_actions.h"
#include "engine_core/networking/endpoints/gacha.h"
#include "engine_core/pages/shop/exchange_windows.h"
#include "engine_core/services/purchase_manager.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/render/screen.h"
#include "platform/ui/pointers.h"
#include "platform/ui/toggle.h"
#include "tests/app/played_game.h"

namespace app {

class Shop : public PlayedGame {
protected:
    void SetUp() override {
        Screen::Open({.title = "Shop", .width = 540, .height = 960});
        // The manager still uses the store of the last test.
        services::PurchaseManager::ReleaseInstance();
        StoreService::Use(New<StandInStore>(server.Address()));
    }
    void TearDown() override {
        if (HasFailure()) Screen::SavePicture(testing::TempDir() + "shop_failure.png");
        Screen::Close();
    }
    void Picture(const std::string& name) { PlayedGame::Picture("shop_" + name); }
};

// The player buys something for coins in a daily store, and pays more coins to get other goods.
TEST_F(Shop, TakesPoints) {
    constexpr int64_t Coins = 2;
    BeginAtHome();
    Task<> visit = RunServerAction("openPage:shop:exchange:4");
    See("ShopExchangeModal/Exchange");
    Picture("daily");
    int64_t before = common_data::Balance(Coins);
    Tap("ShopExchangeModal/Exchange");
    See("ShopExchangeConfirmModal/Exchange");
    Picture("how_many");
    Tap("ShopExchangeConfirmModal/Exchange");
    See("ShopExchangeResultModal/Close");
    Picture("exchanged");
    int64_t paid = before - common_data::Balance(Coins);
    EXPECT_GT(paid, 0);
    Tap("ShopExchangeResultModal/Close");
    Tap("ShopExchangeModal/Update");
    See("ShopExchangeUpdateModal/Update");
    Picture("other_goods");
    Tap("ShopExchangeUpdateModal/Update");
    Run(tour->Gone("ShopExchangeUpdateModal"));
    EXPECT_EQ(common_data::Balance(Coins), before - paid - 500);
    Tap("ShopExchangeModal/Close");
    Run(visit);
}

// The player answers the question about other goods after midnight. The new day has brought some anyway.
TEST_F(Shop, TakesNothingForOtherGoodsOfTheDayBefore) {
    constexpr int64_t Coins = 2;
    BeginAtHome();
    Task<> visit = RunServerAction("openPage:shop:exchange:4");
    const int64_t before = common_data::Balance(Coins);
    Tap("ShopExchangeModal/Update");
    See("ShopExchangeUpdateModal/Update");
    server.AddTime(TimeSpan::FromHours(24));
    // The game learns the new time from the next reply.
    Task<networking::GachaGetListAPIResponse> reply = networking::GachaGetListAPI::ConnectQuietlyAsync({}, {});
    while (!reply.IsDone()) Frame();
    Tap("ShopExchangeUpdateModal/Update");
    Run(tour->Gone("ShopExchangeUpdateModal"));
    Settle();
    EXPECT_EQ(common_data::Balance(Coins), before);
    Tap("ShopExchangeModal/Close");
    Run(visit);
}

// Too few coins for other goods: the window says what they cost.
TEST_F(Shop, NamesThePriceThatIsTooHigh) {
    constexpr int64_t Coins = 2;
    BeginAtHome();
    User().PointDataTable().GetData(Coins)->UpdateDataFromApiResponse({.mPointId = Coins, .value = 120});
    Detach(common_ui::Open<pages::ShopExchangeUpdateModal>({.commonStoreCategoryMId = 4}, {}));
    See("ShopExchangeUpdateModal/Cancel");
    Picture("too_few");
    EXPECT_EQ(See("ShopExchangeUpdateModal/Price/Current")->Get<OrnTextUI>()->Text(), "500");
}

// In a series of packs, the player first cancels the purchase, and then pays. After that, the next step opens.
TEST_F(Shop, SellsPacks) {
    language = localizations::SupportedLanguage::en;
    BeginAtHome();
    Task<> visit = RunServerAction("openPage:shop:pack:101");
    auto buy = [&](const std::string& answer) {
        Tap("ShopPackModal/Buy");
        Tap("ShopProductPurchaseModal/Buy");
        Tap("SystemConfirmationModal/" + answer);
    };
    See("ShopPackModal/Buy");
    Picture("series");
    buy("First");
    See("SystemConfirmationModal/First");
    Picture("cancelled");
    Tap("SystemConfirmationModal/First");
    int64_t before = common_data::Balance(1);
    buy("Third");
    See("SystemConfirmationModal/First");
    Picture("thanks");
    EXPECT_GT(common_data::Balance(1), before);
    Tap("SystemConfirmationModal/First");
    See("ShopPackModal/Buy");
    Picture("next_step");
    Tap("ShopPackModal/Close");
    Run(visit);
    for (const char* tab : {"Limited", "Beginner", "Pass", "Normal", "Exchange"}) {
        Tap(std::string("Tabs/") + tab);
        Picture(tab);
    }
    // At the next visit, the regular packs are still open where he has left them.
    Tap("Tabs/Normal");
    Tap("Parts/Weekly");
    Tap("Footer/Home");
    Tap("Footer/Shop");
    Tap("Tabs/Normal");
    EXPECT_TRUE(See("Parts/Weekly")->Get<Toggle>()->IsOn());
    // Points from the website pay for the gems.
    Tap("Parts/Gem");
    Tap("Foot/Switch");
    before = common_data::Balance(1);
    int64_t points = common_data::Balance(common_data::WebPaymentPointMId());
    Tap("Packs/Buy");
    Tap("ShopProductPurchaseModal/Buy");
    See("SystemConfirmationModal/First");
    EXPECT_GT(common_data::Balance(1), before);
    EXPECT_LT(common_data::Balance(common_data::WebPaymentPointMId()), points);
}

// The player pays with points from the website. Packs that only money buys are hidden then, but the dots don't wait for
// them, and what is free stays. The window of the points lists first those that end first.
TEST_F(Shop, KnowsPointsFromTheWebsite) {
    BeginAtHome();
    Tap("Footer/Shop");
    Tap("Tabs/Normal");
    Tap("Foot/Switch");
    for (const char* tab : {"Parts/Daily", "Parts/Weekly", "Tabs/Pass", "Tabs/Normal"}) Tap(tab);
    Settle();
    for (const char* dot : {"Parts/Daily/Badge", "Tabs/Pass/Badge"}) EXPECT_FALSE(Pointers::Find(dot)) << dot;
    Tap("Parts/Daily");
    Picture("free");
    ASSERT_TRUE(Pointers::Find("Packs/Buy", true));
    Tap("Packs/Buy");
    Tap("ShopProductPurchaseModal/Buy");
    Tap("SystemConfirmationModal/First");

    Detach(common_ui::Open<common_ui::PointDetailModal>({.pointMId = common_data::WebPaymentPointMId()}, {}));
    See("PointDetailModal/Breakdown");
    Picture("points");
    Tap("PointDetailModal/Breakdown");
    See("ExternalPaymentPointBreakdownModal/Card/Count");
    Picture("ends");
    const auto counts = Pointers::FindAll("ExternalPaymentPointBreakdownModal/Card/Count");
    EXPECT_EQ(counts.First()->Get<OrnTextUI>()->Text(), "300");
}

// The player is twelve years old and plays in German. One pack costs more than he may spend in a month. He buys another
// one, and pays later.
TEST_F(Shop, KeepsTheYoungToTheirLimit) {
    language = localizations::SupportedLanguage::de;
    tour->birthYear = std::to_string(Now().Year() - 12);
    BeginAtHome();
    Task<> visit = RunServerAction("openPage:shop:pack:105");
    See("ShopPackModal/Cover");
    Picture("limit");
    Tap("ShopPackModal/Close");
    Run(visit);
    Task<> second = RunServerAction("openPage:shop:pack:104");
    Tap("ShopPackModal/Buy");
    See("SystemConfirmationModal/Second");
    Picture("consent");
    // At first, the server knows of no consent.
    AnswerOnce("shop/updateParentalConsent", "{}");
    Tap("SystemConfirmationModal/Second");
    Run(tour->Gone("SystemConfirmationModal/Second"));
    See("SystemConfirmationModal/First");
    Picture("no_consent");
    Tap("SystemConfirmationModal/First");
    Tap("ShopPackModal/Buy");
    Tap("SystemConfirmationModal/Second");
    See("ShopProductPurchaseModal/Buy");
    Picture("product");
    Tap("ShopProductPurchaseModal/Buy");
    See("SystemConfirmationModal/Third");
    Picture("sheet");
    int64_t before = common_data::Balance(1);
    Tap("SystemConfirmationModal/Second");
    Run(tour->Gone("SystemConfirmationModal/Third"));
    See("SystemConfirmationModal/First");
    Picture("later");
    Tap("SystemConfirmationModal/First");
    Tap("ShopPackModal/Close");
    Run(second);
    // He has paid outside of the game. The purchase arrives when he is on the home page again.
    server.AddTime(TimeSpan(0, 3, 0));
    for (int i = 0; i < 400; ++i) Frame();
    EXPECT_EQ(common_data::Balance(1), before);
    Run(GoHome());
    See("SystemConfirmationModal/First");
    Picture("arrived");
    EXPECT_GT(common_data::Balance(1), before);
    Tap("SystemConfirmationModal/First");
}

// On the second day, the home page shows an offer that leads to its pack.
TEST_F(Shop, OffersSomethingAtHome) {
    BeginAtHome();
    Tap("Footer/Team");
    server.AddTime(TimeSpan::FromHours(25));
    Tap("Footer/Home");
    // The offer comes after the stamps for the day.
    while (!Pointers::Find("SystemCampaignModal/Detail", true)) {
        if (Pointers::Find("LoginBonusPage/Everywhere", true)) Tap("LoginBonusPage/Everywhere");
        Frame();
    }
    Picture("offer");
    Tap("SystemCampaignModal/Detail");
    See("Packs/Buy");
    Picture("secret");
    // The offer ends before the player decides. The game learns the new time from the next reply.
    Tap("Packs/Buy");
    See("ShopProductPurchaseModal/Buy");
    server.AddTime(TimeSpan::FromHours(25));
    Tap("ShopProductPurchaseModal/PaymentLaw");
    Tap("SystemArticleModal/Close");
    Tap("ShopProductPurchaseModal/Buy");
    See("SystemConfirmationModal/First");
    Picture("ended");
    Tap("SystemConfirmationModal/First");
    Run(tour->Gone("ShopPage"));
    See("HomePage");
}

}  // namespace app
