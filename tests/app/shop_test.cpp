#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/navigation/server_actions.h"
#include "platform/render/screen.h"
#include "platform/ui/pointers.h"
#include "tests/app/played_game.h"

namespace app {

class Shop : public PlayedGame {
protected:
    void SetUp() override { Screen::Open({.title = "Shop", .width = 540, .height = 960}); }
    void TearDown() override { Screen::Close(); }
    static void Picture(const std::string& name) {
        for (int i = 0; i < 40; ++i) Frame();
        Screen::SavePicture(testing::TempDir() + "shop_" + name + ".png");
    }
};

// A daily store: something for coins, and for more of them other things.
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

}  // namespace app
