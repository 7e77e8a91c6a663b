/*
 * Checks what the shops offer: which exchange stores are open, what goods and refreshes cost, and
 * how packs for money or points are sorted, blocked and marked as new. Most tests write master
 * rows, change the player's possessions through Reply where needed, and then ask
 * ExchangeStoreData, ExchangeGoods, PackShelves or the user's shop data. Many cases depend on
 * dates, so the fixture sets the clock to noon of May 3, 2026.
 */
#include "engine_core/common_data/shop/billing_reward_data.h"
#include "engine_core/common_data/shop/exchange_store_data.h"
#include "engine_core/common_data/shop/packs.h"
#include "engine_core/common_data/users/user_shop_data.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/enhancements.h"
#include "engine_core/master_data/economy/billing_rewards.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/networking/endpoints/home.h"
#include "tests/engine_core/common_data/made_up_data.h"

namespace engine_core::common_data {
namespace {

using namespace master_data;
using testing::ElementsAre;
using testing::IsEmpty;

struct Shops : MadeUpData {
    Shops() { apps::AppTime::SyncTime("2026-05-03 12:00:00"); }
    static std::vector<int64_t> OpenStores() {
        std::vector<int64_t> ids;
        for (const auto& store : ExchangeStoreData::OpenOnes()) ids.push_back(store->MId());
        return ids;
    }
};

TEST_F(Shops, AreOpenWhileTheyHaveSomethingToSell) {
    Add(Tables().CommonStoreCategoryMaster(), {.id = 1, .sortPriority = 1});
    Add(Tables().CommonStoreCategoryMaster(), {.id = 2, .adminTagIdList = {10, 20}, .sortPriority = 2});
    // A closing date that can't be read keeps the store closed, even once it has goods.
    Add(Tables().CommonStoreCategoryMaster(), {.id = 3, .closedDatetime = "soon"});
    // No store has goods yet, so none is open.
    EXPECT_THAT(OpenStores(), IsEmpty());
    for (int64_t store : {1, 2, 3}) Add(Tables().CommonStoreMaster(), {.id = store, .mCommonStoreCategoryId = store});
    EXPECT_THAT(OpenStores(), ElementsAre(1));
    // One of the two tags is enough to open store 2, and its higher sortPriority puts it first.
    Reply(R"({"tagObj": [{"adminTagId": 20}]})");
    EXPECT_THAT(OpenStores(), ElementsAre(2, 1));
    // Replaces the only goods of store 1 with a row that closed one second ago, so the store has
    // nothing left to sell.
    Add(Tables().CommonStoreMaster(), {.id = 1, .mCommonStoreCategoryId = 1, .closedDatetime = "2026-05-03 11:59:59"});
    EXPECT_THAT(OpenStores(), ElementsAre(2));
}

TEST_F(Shops, AskMoreForEachLookAtOtherThings) {
    // The id is made of group and step, as in 12 for step 2 of group 1, so the rows don't replace
    // each other.
    auto add = [](int64_t group, int64_t step, int64_t count) {
        Add(Tables().CommonStoreLotteryCostMaster(), {.id = group * 10 + step,
                                                      .mCommonStoreLotteryCostCategoryId = group,
                                                      .stepNumber = step,
                                                      .availableCount = count});
    };
    for (int64_t group : {1, 2, 3})
        Add(Tables().CommonStoreCategoryMaster(), {.id = group, .mCommonStoreLotteryCostCategoryId = group});
    // Step 2 goes in before step 1, so steps have to be ordered by their number.
    add(1, 2, 2);
    add(1, 1, 1);
    add(2, 1, 1);
    add(2, 2, 0);
    auto step = [](int64_t store, int64_t count) { return ExchangeStoreData(store).RefreshPrice(count)->stepNumber; };
    EXPECT_EQ(step(1, 0), 1);
    // Step 1 covers one refresh, so after one the price is that of step 2. Past the end, as with
    // 9, the last step stays.
    EXPECT_EQ(step(1, 1), 2);
    EXPECT_EQ(step(1, 9), 2);
    EXPECT_EQ(step(2, 9), 2);
    // The limit is the sum of the steps, 1 + 2 = 3. In group 2 an availableCount of 0 means no
    // end, so there is no limit.
    EXPECT_EQ(ExchangeStoreData(1).RefreshLimit(), Optional<int64_t>(3));
    EXPECT_EQ(ExchangeStoreData(2).RefreshLimit(), Optional<int64_t>());
    // Group 3 has no cost rows, so there is no price to return.
    EXPECT_FALSE(ExchangeStoreData(3).RefreshPrice(0));
}

TEST_F(Shops, GiveAsManyAsThereAreAndThePlayerCanPay) {
    struct Case {
        int64_t cost, limit, bought, balance, most;
    };
    // 1000 / 300 pays for 3, and 100,000 would pay for 333 but stops at 100. With no money the
    // answer is still 1. With 10 - 4 = 6 left, 6 wins over the 20 he could pay for. A cost of 0
    // must not be divided by, and a limit of 0 means none.
    for (const Case& each : {Case{300, 0, 0, 1000, 3}, Case{300, 0, 0, 100'000, 100}, Case{300, 0, 0, 0, 1},
                             Case{50, 10, 4, 1000, 6}, Case{0, 0, 0, 0, 100}, Case{1, 500, 0, 1000, 100}}) {
        Add(Tables().CommonStoreMaster(), {.id = 1, .costValue = each.cost, .buyLimit = each.limit});
        ExchangeGoods goods{Tables().CommonStoreMaster().FindData(1), each.bought};
        EXPECT_EQ(goods.MostFor(each.balance), each.most) << each.cost << ", " << each.limit;
        EXPECT_FALSE(goods.IsSoldOut());
    }
}

TEST_F(Shops, ShowWhatIsSoldOutLast) {
    Add(Tables().CommonStoreCategoryMaster(), {.id = 1});
    for (int64_t id : {1, 2, 3})
        Add(Tables().CommonStoreMaster(),
            {.id = id, .mCommonStoreCategoryId = 1, .buyLimit = id % 2, .sortPriority = 10 - id});
    std::vector<int64_t> order;
    // 1 has been bought once and is sold out, so it goes last in spite of the highest priority.
    // Seven purchases don't use up 2.
    for (const auto& goods : ExchangeStoreData(1).Goods({{1, 1}, {2, 7}}, {})) order.push_back(goods.row->id);
    EXPECT_THAT(order, ElementsAre(2, 3, 1));
}

// Whoever has awakened a card fully can't use more of it.
TEST_F(Shops, SellNoCardThatNeedsNothing) {
    // Both card types are sold as a whole card and as pieces, the pieces under the next id. Each
    // kind of prize names its card in a different field, so both fields have to be looked up.
    for (int64_t card : {101, 201}) {
        Add(Tables().CharaMaster(), {.id = card, .cardType = card == 101 ? "1" : "2", .mEnhanceIdLiberation = 1});
        networking::PrizeJsonWrap whole{.type = "chara"}, pieces{.type = "charaPiece"};
        whole.args.mCharaId = pieces.args.pieceMCharaId = card;
        Add(Tables().CommonStoreMaster(), {.id = card, .prizeJson = {whole}});
        Add(Tables().CommonStoreMaster(), {.id = card + 1, .prizeJson = {pieces}});
    }
    // The highest level in the table is the full awakening, here 5.
    Add(Tables().EnhanceLevelMaster(), {.id = 5, .mEnhanceId = 1, .level = 5});
    for (int64_t liberation : {4, 5}) {
        const std::string level = std::to_string(liberation);
        Reply(R"({"chara": [{"id": 1, "mCharaId": 101, "newLiberationLevel": )" + level +
              R"(}, {"id": 2, "mCharaId": 201, "newLiberationLevel": )" + level + "}]}");
        for (int64_t goods : {101, 102, 201, 202}) {
            // No purchases and no limit are given, so only the player's awakening level can make
            // these sold out.
            const ExchangeGoods each{Tables().CommonStoreMaster().FindData(goods)};
            EXPECT_EQ(each.IsSoldOut(), liberation == 5) << goods << ", " << liberation;
        }
    }
}

TEST_F(Shops, PutInFrontWhatCanBeHad) {
    Add(Tables().BillingRewardMaster(), {.id = 1});
    Add(Tables().BillingRewardMaster(), {.id = 2, .price = 100});
    // A price above 0 picks the reward that costs 100, otherwise the free one. A step above 0 puts
    // the pack into step group 7.
    auto pack = [](int64_t id, int64_t price, int64_t priority, int64_t step = 0) {
        return Pack{.mBillingRewardBonusId = id,
                    .mBillingRewardId = price > 0 ? 2 : 1,
                    .category = 4,
                    .priority = priority,
                    .stepGroup = step > 0 ? 7 : 0,
                    .stepNumber = step,
                    .closedDatetime = "2026-06-01 00:00:00",
                    .buyLimit = 1};
    };
    Pack over = pack(4, 100, 8), boughtOut = pack(1, 100, 9), gone = pack(7, 100, 9);
    over.closedDatetime = "2026-05-01 00:00:00";
    // Both have used up their limit of 1. They differ in their id, and only 1 is in the last list
    // given to the shelves.
    boughtOut.buyCount = gone.buyCount = 1;
    // That list keeps pack 1 on the shelf as sold out, while 7 disappears. The true before it bars
    // the player from paying.
    PackShelves shelves({boughtOut, pack(2, 100, 1, 1), pack(3, 0, 0), over, pack(5, 100, 7, 2), gone}, true, {1});
    std::vector<std::pair<int64_t, PackObstacle>> seen;
    for (const ShownPack& each : shelves.PacksOf(ShopTopSheetType::Limited))
        seen.emplace_back(each.pack.mBillingRewardBonusId, each.obstacle);
    using enum PackObstacle;
    // If the player may not buy anything, he can still get free packs.
    EXPECT_THAT(seen,
                ElementsAre(std::pair(3, None), std::pair(5, Banned), std::pair(2, Banned), std::pair(1, SoldOut)));
    // 4 is gone because its closing date has passed, 7 because it was bought.
    EXPECT_THAT(shelves.GoneMIds(), ElementsAre(4, 7));
}

// If there is a banner, there is also something to buy.
TEST_F(Shops, TakeMoneyForWhatThePlayersPointsCannotBuy) {
    Add(Tables().BillingRewardMaster(), {.id = 1, .price = 100});
    Add(Tables().BillingRewardMaster(), {.id = 2, .price = 100});
    Add(Tables().PointMaster(), {.id = WebPaymentPointMId()});
    // Only reward 2 can also be paid for with points, and only within these dates.
    Add(Tables().BillingRewardAlternativePointMaster(), {.id = 1,
                                                         .mBillingRewardId = 2,
                                                         .mPointId = WebPaymentPointMId(),
                                                         .value = 50,
                                                         .startAt = "2026-01-01 00:00:00",
                                                         .endAt = "2027-01-01 00:00:00"});
    auto pack = [](int64_t id, int64_t imageNumber, int64_t rewardId) {
        return Pack{.mBillingRewardBonusId = id,
                    .mBillingRewardId = rewardId,
                    .category = 4,
                    .imageNumber = imageNumber,
                    .closedDatetime = "2026-06-01 00:00:00"};
    };
    // Packs with the same image number share a banner: 1 and 2 under 7, 3 and 4 under 8. Only 4
    // uses reward 2.
    PackShelves shelves({pack(1, 7, 1), pack(2, 7, 1), pack(3, 8, 1), pack(4, 8, 2)}, false, {});
    // The player has chosen to pay with points, and both groups below are asked for under this
    // choice.
    save_data::LocalSaveManager::SaveData().ShopSaveData.isShopPurchaseTypeChangeFlag = true;
    save_data::LocalSaveManager::SaveData().ShopSaveData.shopCurrentPurchaseType =
        int64_t(PurchaseType::ExternalPayment);
    // No pack of this banner can be paid for with points. Instead of an empty banner he gets both
    // packs for money, and there is no other way to switch to.
    List<ShownPack> money = shelves.GroupOf(ShopTopSheetType::Limited, 7);
    ASSERT_EQ(money.Count(), 2);
    EXPECT_EQ(money[0].way, PurchaseType::Price);
    EXPECT_FALSE(CanSwitchWayToPay(money));
    // Here points can buy something, so 3 is left out and only the pack of reward 2 remains. It
    // also has a price, so he can switch.
    List<ShownPack> points = shelves.GroupOf(ShopTopSheetType::Limited, 8);
    ASSERT_EQ(points.Count(), 1);
    EXPECT_EQ(points[0].way, PurchaseType::ExternalPayment);
    EXPECT_TRUE(CanSwitchWayToPay(points));
}

TEST_F(Shops, ShowEachOfferOnce) {
    Reply(R"({"saleIntroductionList": [{"mSaleIntroductionId": 5}, {"mSaleIntroductionId": 6}]})");
    // The repeated offer 5 must not be added twice, and 6 must stay although this reply doesn't
    // mention it.
    Reply(R"({"saleIntroductionList": [{"mSaleIntroductionId": 5}]})");
    ASSERT_EQ(User().ShopData().WaitingOffers().Count(), 2);
    User().ShopData().MarkOfferAsShown(5);
    // The server sends 5 again after it was shown; it must not return to the waiting ones.
    Reply(R"({"saleIntroductionList": [{"mSaleIntroductionId": 5}]})");
    ASSERT_EQ(User().ShopData().WaitingOffers().Count(), 1);
    EXPECT_EQ(User().ShopData().WaitingOffers()[0].mSaleIntroductionId, 6);
}

TEST_F(Shops, MarkPacksUntilThePlayerHasSeenThem) {
    // Empty parts and parts that aren't numbers are skipped, and 8 after them still has to be
    // read.
    save_data::LocalSaveManager::SaveData().ShopSaveData.shopConfirmedBillingRewardIdString = "7,,oops,8";
    networking::HomeGetDataAPIResponse home;
    home.mBillingRewardBonusIdList = {7, 8};
    // Delivers the reply to whoever listens to this endpoint, without a request.
    networking::ReplyHook::TellAll(networking::HomeGetDataEndpoint::entry, &home);
    EXPECT_FALSE(User().ShopData().HasNewPack());
    // 7 is already confirmed, so only 9 makes the mark appear.
    User().ShopData().SetPackMIds({7, 9});
    EXPECT_TRUE(User().ShopData().HasNewPack());
    User().ShopData().MarkPacksAsSeen({7, 9});
    EXPECT_FALSE(User().ShopData().HasNewPack());
    // A pack that is sold out leaves the list of packs, which is separate from having been seen.
    User().ShopData().RemoveSoldOut({7});
    EXPECT_THAT(User().ShopData().PackMIds(), ElementsAre(9));
}

}  // namespace
}  // namespace engine_core::common_data
