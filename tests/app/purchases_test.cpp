#include "app/stand_in_adverts.h"
#include "app/stand_in_store.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_data/users/user_payment_data.h"
#include "engine_core/services/ad_reward_manager.h"
#include "engine_core/services/purchase_manager.h"
#include "tests/app/played_game.h"

namespace app {

using namespace services;

// With the store and the adverts that a player on this machine has.
class Purchases : public PlayedGame {
protected:
    Purchases() {
        Renew();
        StoreService::Use(New<StandInStore>(server.Address()));
        AdService::Use(New<StandInAdverts>());
    }
    ~Purchases() override {
        EndGame();
        StoreService::Use({});
        AdService::Use({});
        Renew();
    }
    void SetUp() override { BeginAtHome(); }

    static void Renew() {
        PurchaseManager::ReleaseInstance();
        AdRewardManager::ReleaseInstance();
    }
    static int64_t Gems() { return common_data::Balance(1); }

    static constexpr int64_t SmallGems = 551, LargeGems = 554;
};

TEST_F(Purchases, ComeOnceHoweverTheyArePaid) {
    const int64_t gems = Gems();
    auto buy = [](int64_t id, CancellationToken token = {}) { return BuyAsync(id, id, PurchaseType::Price, token); };
    auto cancelled = buy(SmallGems);
    Tap("SystemConfirmationModal/Third");
    EXPECT_EQ(ResultOf(cancelled), Optional(StoreFailureReason::UserCancelled));

    auto paid = buy(SmallGems);
    Tap("SystemConfirmationModal/First");
    EXPECT_EQ(ResultOf(paid), Optional<StoreFailureReason>());
    EXPECT_EQ(Gems(), gems + 160);
    EXPECT_TRUE(User().PaymentData().IsPaid());
    EXPECT_EQ(User().PaymentData().MonthPayment(), 160);

    // Nobody waits for it any more, but it is paid.
    CancellationSource page;
    auto left = buy(SmallGems, page.Token());
    See("SystemConfirmationModal/First");
    page.Cancel();
    Tap("SystemConfirmationModal/First");
    Run(tour->Gone("SystemConfirmationModal"));
    Settle();
    EXPECT_EQ(Gems(), gems + 160);
    EXPECT_EQ(ResultOf(ResolvePendingProductsAsync({})), 1);
    EXPECT_EQ(ResultOf(ResolvePendingProductsAsync({})), 0);
    EXPECT_EQ(Gems(), gems + 320);

    auto later = buy(LargeGems);
    Tap("SystemConfirmationModal/Second");
    EXPECT_EQ(ResultOf(later), Optional(StoreFailureReason::ExistingPurchasePending));
    auto product = StoreService::Instance().Find(std::to_string(LargeGems));
    ASSERT_TRUE(product);
    EXPECT_TRUE(StoreService::Instance().IsDeferred(*product));
    EXPECT_EQ(Gems(), gems + 320);
}

TEST_F(Purchases, VideosArePaidOnlyAtTheirEnd) {
    constexpr int64_t FreeDraw = 1;
    auto closed = ShowRewardVideoAsync(FreeDraw, {});
    Tap("SystemConfirmationModal/First");
    EXPECT_FALSE(ResultOf(closed));
    auto watched = ResultOf(ShowRewardVideoAsync(FreeDraw, {}));
    ASSERT_TRUE(watched);
    EXPECT_EQ(watched->mAdRewardId, FreeDraw);
    EXPECT_NE(watched->oneTimeToken, "");
    EXPECT_NE(watched->eventId, "");
}

}  // namespace app
