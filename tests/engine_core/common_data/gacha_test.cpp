/*
 * Checks what a draw costs and how many are possible, how the settings change after a draw or a
 * reset, how points are replaced by others when paying, and how prizes are drawn again or picked.
 * The tests write server replies as JSON or fill them in by hand, and Have sets the points that
 * the user owns. Prices and counts follow from both, so the order matters: a test sets the points
 * before it asks for a draw.
 */
#include "engine_core/master_data/economy/gacha.h"
#include "engine_core/common_data/gacha/gacha_pick_up_data.h"
#include "engine_core/common_data/gacha/gacha_result_data.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/master_data/economy/point_exchanges.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/networking/endpoints/gacha.h"
#include "tests/engine_core/common_data/made_up_data.h"

namespace engine_core::common_data {
namespace {

using namespace master_data;
using namespace networking;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr int64_t Gem = 1, Ticket = 2, Coupon = 3;

struct Gacha : MadeUpData {
    Gacha() {
        // The clock is fixed because alternative points have an end date that is compared with it.
        apps::AppTime::SyncTime("2026-05-03 12:00:00");
        for (int64_t id : {Gem, Ticket, Coupon})
            Add(Tables().PointMaster(), {.id = id, .name = std::string(1, char('a' + id))});
    }
    // Sets the number instead of adding to it: in the ticket test, 25 after 5 pays for 8 draws,
    // not for 10.
    static void Have(int64_t pointMId, int64_t count) {
        User().PointDataTable().GetData(pointMId)->UpdateDataFromApiResponse({pointMId, count});
    }
    static Ref<GachaSettingData> Make(const std::string& json) {
        return New<GachaSettingData>(ReadJson<TopSetting>(json));
    }
    // Describes a draw, for example as "2 for 20 of point 1". Empty if there is none.
    static std::string Text(const Optional<GachaDraw>& draw) {
        if (!draw) return "";
        return std::to_string(draw->count) + " for " + std::to_string(draw->price) + " of " +
               std::to_string(draw->pointMId);
    }
};

TEST_F(Gacha, CostsWhatThePlayerCanPayBest) {
    Have(Gem, 100);
    Have(Ticket, 5);
    Have(Coupon, 1);
    // The extra text lands inside categorySingle, which the closing braces complete. It therefore
    // has to begin with a comma or be empty.
    auto price = [](const std::string& more) {
        return Text(
            Make(R"({"type": 1, "categorySingle": {"id": 7, "mPointId": 1, "value": 30)" + more + "}}")->SingleDraw());
    };
    EXPECT_EQ(price(""), "1 for 30 of 1");
    // A discount that still has a use left lowers the price and keeps the point.
    EXPECT_EQ(price(R"(, "discount": {"id": 4, "price": 10, "restCount": 1})"), "1 for 10 of 1");
    const std::string others = R"(, "subPointList": [{"id": 1, "mPointId": 2, "value": 5, "priority": 1},
                                                     {"id": 2, "mPointId": 3, "value": 2, "priority": 2}])";
    // Coupons have the higher priority, but one coupon doesn't cover a price of 2, so the tickets
    // are taken.
    EXPECT_EQ(price(others), "1 for 5 of 2");
    Have(Coupon, 2);
    // With two coupons the price is covered, and priority 2 wins over 1.
    EXPECT_EQ(price(others), "1 for 2 of 3");
    // The discount is used up and the full price applies, yet its presence still keeps the other
    // points out.
    EXPECT_EQ(price(others + R"(, "discount": {"id": 4, "price": 10, "restCount": 0})"), "1 for 30 of 1");
    // Without a category there is nothing to draw, and the result is empty.
    EXPECT_FALSE(Make("{}")->SingleDraw());
}

TEST_F(Gacha, DrawsAsManyTicketsAsThereAre) {
    auto tickets = [](int64_t count) {
        Have(Ticket, count);
        auto gacha = Make(R"({"type": 2, "categorySingle": {"id": 1, "mPointId": 2, "value": 3, "prizeCount": 1},
                              "categoryMulti": {"id": 2, "mPointId": 2, "value": 3, "prizeCount": 2}})");
        return Text(gacha->MultiDraw());
    };
    // Five tickets at 3 each pay for one draw, and a single one isn't offered as a multiple draw.
    EXPECT_EQ(tickets(5), "");
    // 25 / 3 is 8 with one ticket left over, so 24 are used.
    EXPECT_EQ(tickets(25), "8 for 24 of 2");
    // 40 tickets would pay for 13, but ten is the most at once.
    EXPECT_EQ(tickets(40), "10 for 30 of 2");
}

TEST_F(Gacha, EmptiesItsBox) {
    Have(Gem, 100);
    // There is no category for multiple draws. The offer is made from the single one: three prizes
    // are left in the box at 10 each.
    auto box = Make(R"({"type": 1, "lotteryType": 2, "boxContentCount": 3, "enabled": 1,
                        "categorySingle": {"id": 1, "mPointId": 1, "value": 10, "prizeCount": 1}})");
    GachaDraw draw = *box->MultiDraw();
    EXPECT_EQ(Text(draw), "3 for 30 of 1");
    EXPECT_TRUE(box->CanDraw(draw));
    GachaExecuteAPIResponse drawn;
    // The gacha stays enabled in the reply, so it is the empty box that prevents the next draw.
    drawn.enabled = 1;
    box->UpdateAfterDraw(draw, false, drawn);
    EXPECT_FALSE(box->CanDraw(*box->SingleDraw()));
    GachaBoxResetAPIResponse reset;
    reset.boxContentCount = 50;
    box->UpdateAfterReset(reset);
    // The box holds 50 again, and ten draws at 10 each use the 100 gems, which the test never
    // deducts.
    EXPECT_EQ(Text(box->MultiDraw()), "10 for 100 of 1");
}

TEST_F(Gacha, EndsWithThePlayersLimit) {
    // Three of ten are left for this player, and a draw gives two prizes, so there is room for one
    // whole draw: 3 / 2 = 1.
    auto gacha = Make(R"({"type": 1, "enabled": 1, "executeLimitPersonal": 10, "executeCount": 7,
                          "categorySingle": {"id": 1, "mPointId": 1, "value": 10, "prizeCount": 2,
                                             "discount": {"id": 4, "price": 0, "restCount": 1},
                                             "rush": {"mGachaRushId": 5, "expiredAt": ""}}})");
    GachaDraw draw = *gacha->SingleDraw();
    EXPECT_EQ(gacha->LeftDrawCount(draw), 1);
    // Free means a discount with price 0 and a use left.
    EXPECT_TRUE(gacha->HasFreeDraw());
    ASSERT_TRUE(gacha->Rush());
    GachaExecuteAPIResponse drawn;
    drawn.enabled = 1;
    drawn.executeLimitPersonal = 10;
    // The count reaches the limit of 10. That alone turns the gacha off, although the server still
    // says enabled.
    drawn.executeCount = 10;
    // Both categories end the same rush, 5, and the result lists it once.
    drawn.rushCategoryInfoList = {{.mGachaCategoryId = 1, .mGachaRushId = 5, .isFinished = 1},
                                  {.mGachaCategoryId = 2, .mGachaRushId = 5, .isFinished = 1}};
    EXPECT_EQ(New<GachaResultData>(gacha, draw, drawn)->Rushes().Count(), 1) << "The player hears of it once";
    gacha->UpdateAfterDraw(draw, false, drawn);
    EXPECT_FALSE(gacha->IsEnabled());
    EXPECT_FALSE(gacha->HasFreeDraw());
    EXPECT_FALSE(gacha->Rush());
}

TEST_F(Gacha, ListsTicketsThatThePlayerHas) {
    // Builds the list anew on each call, so it takes in the tickets owned at that moment.
    auto list = [] {
        std::vector<int64_t> ids;
        for (const auto& gacha : GachaSettingData::ListOf(ReadJson<List<TopSetting>>(
                 R"([{"id": 1, "type": 1, "priority": 5}, {"id": 2, "type": 1, "priority": 9},
                     {"id": 3, "type": 2, "priority": 9, "categorySingle": {"id": 1, "mPointId": 2, "value": 3}},
                     {"id": 4, "type": 1, "priority": 5}])"))) {
            ids.push_back(gacha->MId());
        }
        return ids;
    };
    Have(Ticket, 2);
    // The higher priority comes first, and 1 stays before 4 where priorities are equal. Gacha 3 is
    // missing because its price is 3 tickets and the player has 2.
    EXPECT_THAT(list(), ElementsAre(2, 1, 4));
    Have(Ticket, 3);
    EXPECT_THAT(list(), ElementsAre(2, 3, 1, 4));
}

TEST_F(Gacha, TakesAnotherPointFirst) {
    auto stand = [](int64_t id, int64_t point, int64_t priority, const char* endAt) {
        Add(Tables().PointAlternativeMaster(), {.id = id,
                                                .mPointId = Gem,
                                                .mPointIdAlternative = point,
                                                .useType = 999,
                                                .priority = priority,
                                                .endAt = endAt});
    };
    stand(1, Ticket, 1, "2026-06-01 00:00:00");
    // This offer ended before the fixture's time, so the 500 coupons below don't help.
    stand(2, Coupon, 2, "2026-05-01 00:00:00");
    Have(Gem, 50);
    Have(Coupon, 500);
    PointPayment alone(Gem, 100);
    EXPECT_EQ(alone.Shortage(), 50);
    EXPECT_THAT(alone.AlternativePointMIds(), IsEmpty());
    Have(Ticket, 30);
    // The tickets are used up first, then the gems: 30 + 50 leaves 20 of 100 uncovered.
    PointPayment both(Gem, 100);
    EXPECT_EQ(both.alternative.amount, 30);
    EXPECT_EQ(both.main.amount, 50);
    EXPECT_EQ(both.Shortage(), 20);
    EXPECT_THAT(both.AlternativePointMIds(), ElementsAre(Ticket));
    // 30 tickets cover a price of 20 alone, so no gems are touched.
    EXPECT_EQ(PointPayment(Gem, 20).main.amount, 0);
}

TEST_F(Gacha, LetsPrizesBeDrawnAgain) {
    // A prize may be drawn again twice. The frame's count in the replies below is measured against
    // this limit.
    Add(Tables().GachaRetryMaster(), {.id = 1, .retryLimit = 2});
    Add(Tables().GachaRetryPriceMaster(),
        {.id = 1, .mGachaRetryId = 1, .invokeCount = 1, .mPointId = Gem, .value = 40});
    auto response = ReadJson<GachaExecuteAPIResponse>(
        R"({"productionNumberList": [2, 8], "pendingInfo": {"uGachaResultPendingId": 9, "expireAt": "2026-05-03 12:00:00",
            "contentListList": [{"l": [{"type": "point", "args": {"mPointId": 1, "value": 3}}]}, {"l": [{"type": "?"}]}],
            "frameList": [{"index": 0, "retryId": 1, "count": 1}, {"index": 7, "retryId": 1}]}})");
    // The result can be built without a gacha and with an empty draw, because the prizes come from
    // the reply.
    auto result = New<GachaResultData>(Ref<GachaSettingData>(), GachaDraw(), response);
    // Each inner list is one prize. The frame with index 7 belongs to none of them and is passed
    // over.
    ASSERT_EQ(result->Prizes().Count(), 2);
    // The content of an unknown type is dropped, but its prize stays, so the indices still match
    // those of the server.
    EXPECT_THAT(result->Prizes()[1].contents, IsEmpty());
    EXPECT_EQ(result->Prizes()[0].redraw->price, 40);
    EXPECT_EQ(result->Movie().FrameType(), GachaMovie::Frame::High);
    EXPECT_TRUE(result->HasAnyRedraw());

    // Returns the index of the prize that was replaced. The count of 2 reaches the limit, so this
    // prize can't be drawn again.
    EXPECT_EQ(result->UpdateAfterRedraw(ReadJson<GachaPendingRetryAPIResponse>(
                  R"({"frame": {"index": 0, "retryId": 1, "count": 2}, "contentList": []})")),
              0);
    // No prize has index 5, which is answered with -1.
    EXPECT_EQ(result->UpdateAfterRedraw(ReadJson<GachaPendingRetryAPIResponse>(R"({"frame": {"index": 5}})")), -1);
    EXPECT_FALSE(result->HasAnyRedraw());
    result->UpdateAfterFix({});
    EXPECT_FALSE(result->IsPending());
}

TEST_F(Gacha, RemembersWhichPrizesWereLookedAt) {
    GachaPickUpData pickUp(ReadJson<GachaGetChoiceDetailAPIResponse>(
        R"({"masterChoiceDetail": {"id": 3, "elementList": [
                {"id": 1, "contentList": [{"id": 11, "prizeList": [{"type": "point", "args": {"mPointId": 1}}]},
                                          {"id": 12, "prizeList": []}]}, {"id": 2}]},
            "userChoiceList": [{"mGachaChoiceElementId": 1, "mCommonPrizeContentIdList": [11, 13]}]})"));
    const auto& element = pickUp.Elements()[0];
    // Content 12 has no prizes and is left out, so 11 remains.
    EXPECT_EQ(element.contents.Count(), 1);
    EXPECT_FALSE(pickUp.IsAllSeen());
    pickUp.MarkAsSeen(element);
    // Looking at element 1 is enough, as element 2 has no contents to look at.
    EXPECT_TRUE(pickUp.IsAllSeen());

    auto selections = pickUp.Selected();
    // The saved choice was 11 and 13. The order makes no difference, and 13 counts although it
    // isn't among the contents.
    selections[1] = {13, 11};
    EXPECT_FALSE(pickUp.IsChanged(selections));
    // A choice for an element that had none is a change.
    selections[2] = {5};
    EXPECT_TRUE(pickUp.IsChanged(selections));
}

}  // namespace
}  // namespace engine_core::common_data
