/*
 * Tests the lotteries from the tables they draw from up to the requests a client sends. The tests
 * without a fixture work on a player directly: they write his stored state, move the clock of his
 * call and ask the functions or endpoints behind the lotteries. Those with the fixture log a
 * client in to a server of their own and send JSON, so they also see prices, refusals and
 * balances. Within such a test the order of draws matters, since each one changes what the player
 * can pay for and what is still on offer.
 */
#include "sandbox/lotteries/lotteries.h"

#include <gmock/gmock.h>

#include "engine_core/networking/endpoints/ad_reward.h"
#include "engine_core/networking/endpoints/chara.h"
#include "engine_core/networking/endpoints/gacha.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/user.h"
#include "sandbox/expiring_points.h"
#include "sandbox/lotteries/drawing.h"
#include "sandbox/possessions.h"
#include "sandbox/solo_player.h"
#include "tests/sandbox/test_client.h"

using namespace sandbox;
using namespace engine_core::networking;
using testing::StartsWith;

namespace {

constexpr int64_t Gems = 1, Coins = 2, Marks = 402;

// A number that is different for each prize of a lottery.
int64_t KeyOf(const List<PrizeJsonWrap>& prizes) {
    // Only the first prize counts. Pieces are subtracted to keep them apart from the character
    // himself: a copy of 10031001 gives 10031001, and three pieces of him give -10030998. Points
    // are moved by a thousand for each id, so that three marks give 402003.
    const auto& prize = prizes[0].args;
    return prize.mCharaId + prize.variableTrainerMCharaId + prize.mPointId * 1000 - prize.pieceMCharaId + prize.value;
}

// Gives each test a fresh server with a logged-in client. The server is declared before the client
// because members are built in that order and the client needs it. Draw returns the raw answer,
// which a test compares with a refusal or passes to Result to be read.
struct SandboxLotteries : testing::Test {
    SandboxLotteries() { client.LogIn(); }

    int64_t Points(int64_t id) {
        auto data = client.Ask<UserGetDataAPIResponse>("user/getData");
        const auto* point = data.itemContainer->point.Find(&NativeApiPoint::mPointId, id);
        // A point that the player doesn't have at all is missing from the list and counts as 0.
        return point ? point->value : 0;
    }
    size_t Cards() { return size_t(client.Ask<UserGetDataAPIResponse>("user/getData").itemContainer->chara.Count()); }
    // The text in more is put into the JSON object after the other fields, so it has to begin with
    // a comma.
    std::string Draw(int64_t lottery, int64_t category, const std::string& more = "", int64_t count = 1) {
        return client.Call("gacha/execute", R"({"mGachaSettingId":)" + std::to_string(lottery) +
                                                R"(,"mGachaCategoryId":)" + std::to_string(category) +
                                                R"(,"bundleCount":1,"gachaCount":)" + std::to_string(count) + more +
                                                "}");
    }
    GachaExecuteAPIResponse Result(const std::string& answer) {
        // An answer that isn't a JSON object is a refusal. This can't be an ASSERT, which needs a
        // function that returns nothing.
        EXPECT_THAT(answer, StartsWith("{"));
        return platform::ReadJson<GachaExecuteAPIResponse>(answer);
    }
    TopSetting Setting(int64_t id) {
        auto list = client.Ask<GachaGetListAPIResponse>("gacha/getList").settingList;
        const auto* setting = list.Find(&TopSetting::id, id);
        EXPECT_TRUE(setting) << id;
        // An unknown id has already failed the test, and the empty setting lets it go on without a
        // null pointer.
        return setting ? *setting : TopSetting();
    }

    Server server;
    Client client{server};
};

}  // namespace

// 100,000 prizes are drawn. Their shares differ from the published chances by five standard deviations at most.
TEST(SandboxLotteryTables, DrawAsTheyShow) {
    Players players("");
    Player& player = players.Create();
    // One lottery can't be drawn from until its player has chosen two featured prizes, so they are
    // set beforehand.
    player.Edit<PlayersLotteries>().picks = {{.elementId = 1, .contentIds = {10011001, 20016001}}};
    Mails mails("");
    framework::RootPostData header;
    header.lang = "en";
    std::string address;
    Call call{header, players, mails, address, framework::ServerDate::Now()};
    call.player = &player;
    // With a fixed seed each run draws the same prizes, so the statistical limits below can't fail
    // by chance now and then.
    int64_t seed = 7;
    Luck luck(seed);
    std::set<std::string> known;
    // The second pass opens a chance time for lottery 2 and looks only at lotteries that can have
    // one.
    for (bool isRush : {false, true}) {
        if (isRush) player.Edit<PlayersLotteries>().rushes = {{.lotteryId = 2}};
        for (const Lottery& lottery : Lotteries()) {
            for (const LotteryDraw* draw : {&lottery.single, &lottery.multi}) {
                if (draw->id == 0 || (isRush && lottery.rush.id == 0)) continue;
                for (const DrawingTable& table : TablesOf(call, lottery, *draw)) {
                    // Tables are recognised by their keys and tested once, even if several draws
                    // share them. A chance time therefore needs a key of its own, or its table
                    // would be skipped in the second pass.
                    if (!known.insert(table.key).second) continue;
                    std::map<int64_t, double> shown;
                    double sum = 0;
                    const ProbabilityTable rates = table.Rates(call);
                    for (const auto& frame : rates.frameGroupList[0].frameList) {
                        for (const auto& content : frame.contentList) {
                            for (const auto& prize : content.prizeList) EXPECT_TRUE(CanGive(prize)) << prize.type;
                            // Several entries may lead to the same prize, so their percentages are
                            // added up, here as shares of 1.
                            shown[KeyOf(content.prizeList)] += content.percentage / 100;
                            sum += content.percentage;
                        }
                    }
                    EXPECT_NEAR(sum, 100, 1e-6) << lottery.id << " " << table.key;
                    constexpr int Draws = 100'000;
                    std::map<int64_t, int> drawn;
                    for (int i = 0; i < Draws; ++i) ++drawn[KeyOf(table.Draw(luck).prizes)];
                    for (const auto& [prize, count] : drawn) {
                        // This has to come before the lookup below, which would add an unknown
                        // prize with a share of 0.
                        ASSERT_TRUE(shown.contains(prize)) << prize;
                        double share = shown[prize];
                        // The deviation of a share p after n draws is sqrt(p * (1 - p) / n). For a
                        // prize of 1% that is about 0.0003, so between 843 and 1157 of 100,000
                        // draws may give it. The last summand leaves room for rounding when the
                        // share is 1 and the deviation vanishes.
                        EXPECT_NEAR(double(count) / Draws, share, 5 * std::sqrt(share * (1 - share) / Draws) + 1e-9)
                            << lottery.id << " " << table.key << " " << prize;
                    }
                }
            }
        }
    }
}

// Who has awakened a character fully can't use more pieces of him, whether they come with a copy of him or alone. The
// result shows what the player really gets.
TEST(SandboxLotteryTables, GiveMarksInPlaceOfUselessPieces) {
    constexpr int64_t Elias = 10031001;
    PrizeJsonWrap copy{.type = "chara"}, pieces{.type = "charaPiece"};
    copy.args.mCharaId = pieces.args.pieceMCharaId = Elias;
    pieces.args.value = 3;
    struct Case {
        PrizeJsonWrap prize;
        int64_t pieces, marks;
    };
    // A copy stands for 10 pieces or 3 marks, and 3 pieces for 1 mark. At level 4 the player can
    // still use pieces, at level 5 he can't.
    for (const Case& each : {Case{copy, 10, 3}, Case{pieces, 3, 1}}) {
        for (int64_t liberation : {4, 5}) {
            SoloPlayer player(Beginner::Newcomer);
            player->Edit<Characters>().characters = {{.mCharaId = Elias, .newLiberationLevel = liberation}};
            // The prizes are unveiled before they are given, because giving them changes the
            // player on whom the result depends. What a copy brings along stands behind the
            // character, so the last entry is the one to compare.
            const PrizeJsonWrap shown = Unveil(*player, {{.prizes = {each.prize}}})[0].l.Last();
            Give(player.call, {each.prize});
            const NativeApiItemContainer& changes = player.call.Changes();
            // The changes must name either pieces or marks, never both, and agree with what was
            // shown.
            if (liberation == 4) {
                EXPECT_EQ(shown.args.pieceMCharaId, Elias);
                EXPECT_EQ(shown.args.value, each.pieces);
                EXPECT_EQ(changes.charaPiece.Count(), 1);
                EXPECT_TRUE(changes.point.IsEmpty());
            } else {
                EXPECT_EQ(shown.args.mPointId, Marks);
                EXPECT_EQ(shown.args.value, each.marks);
                EXPECT_TRUE(changes.charaPiece.IsEmpty());
                ASSERT_EQ(changes.point.Count(), 1);
                EXPECT_EQ(changes.point[0].value, each.marks);
            }
        }
    }
}

// A player has opened his second crate in an older version, in which it contained other prizes.
TEST(SandboxLotteryTables, LeaveAsMuchInAnOldCrateAsBefore) {
    SoloPlayer player(Beginner::Newcomer);
    // What was taken counts as it was stored, whatever the crate contains today: of 60 prizes, 60
    // - 9 - 20 - 30 = 1 is left in the first case and 60 - 9 - 5 - 30 = 16 in the second.
    for (int64_t pieces : {20, 5}) {
        const std::string stored =
            R"({"crates":[{"lotteryId":5,"number":2,"taken":[{"contentId":512,"count":9},{"contentId":513,"count":)" +
            std::to_string(pieces) + R"(},{"contentId":514,"count":30}]}]})";
        player->Edit<PlayersLotteries>() =
            std::any_cast<PlayersLotteries>(PartFor<PlayersLotteries>("lotteries").read(stored, "a player"));
        EXPECT_EQ(LeftIn(*player, *Lotteries().Find(&Lottery::id, 5)), 60 - 9 - pieces - 30);
    }
}

// Whoever has collected more pieces than he needs gets the same for the rest as if it had come afterward.
TEST(SandboxPieces, BecomeMarksWithTheLastAwakening) {
    constexpr int64_t Elias = 10031001;
    const Endpoint& awaken = CharaLiberationEndpoint::entry;
    SoloPlayer player(Beginner::Newcomer);
    // At level 3, two awakenings are left, so the test sees one that keeps the spare pieces and
    // the last one, which exchanges them.
    player->Edit<Characters>().characters = {{.id = 1, .mCharaId = Elias, .newLiberationLevel = 3}};
    player->Edit<Possessions>().pieces = {{Elias, 190}};
    auto prizesOf = [&](const char* post) {
        return platform::ReadJson<CharaLiberationAPIResponse>(Answer::Of(awaken).Give(player.call, awaken, post))
            .prizeJsonList;
    };
    EXPECT_TRUE(prizesOf(R"({"uCharaId":1,"level":4})").IsEmpty());
    // The step to level 4 costs 40 pieces. The other 150 stay pieces because the player can still
    // use them.
    EXPECT_EQ(player->Get<Possessions>().pieces[0].value, 150);
    const auto prizes = prizesOf(R"({"uCharaId":1,"level":5})");
    EXPECT_EQ(player->Get<Possessions>().pieces[0].value, 0);
    ASSERT_EQ(prizes.Count(), 1);
    EXPECT_EQ(prizes[0].args.mPointId, Marks);
    // At three marks for ten pieces, as in the test above, 30 marks stand for about 100 pieces.
    // The awakening itself has thus used about 50 of the 150.
    EXPECT_EQ(prizes[0].args.value, 30);
}

// The lottery's next round begins at midnight, but the timer that the player sees goes on.
TEST(SandboxLotteryTables, KeepAChanceTimeUntilItsTimerEnds) {
    // This is a copy, so the changed number of days doesn't reach the other tests.
    Lottery storm = *Lotteries().Find(&Lottery::id, 2);
    storm.days = 3;
    SoloPlayer player(Beginner::Newcomer);
    Call& call = player.call;
    // The end of the round is taken before the clock moves and stays fixed, since the times below
    // are minutes before or after it.
    const auto midnight = storm.EndAt(call);
    call.now = midnight.AddMinutes(-10);
    OpenRush timed{storm.id, call.Date(call.now), call.Date(midnight.AddMinutes(20))}, endless = timed;
    endless.expiredAt = "";
    auto runs = [&](const OpenRush& rush, double minutes) {
        player->Edit<PlayersLotteries>().rushes = {rush};
        call.now = midnight.AddMinutes(minutes);
        return RushOf(call, storm) != nullptr;
    };
    // The timed one began ten minutes before midnight and lasts until twenty past, so it runs at
    // 19 minutes and not at 21. The other one ends with the round.
    EXPECT_TRUE(runs(timed, -1));
    EXPECT_TRUE(runs(timed, 19));
    EXPECT_FALSE(runs(timed, 21));
    EXPECT_TRUE(runs(endless, -1));
    EXPECT_FALSE(runs(endless, 1));
}

// Somebody may have removed a lottery, or renamed its tables, while a draw waits for its player.
TEST(SandboxLotteryTables, ADrawOutlivesThem) {
    SoloPlayer player(Beginner::Newcomer);
    const int64_t gems = BalanceOf(player.call, Gems);
    PrizeJsonWrap prize{.type = "point"};
    prize.args.mPointId = Gems;
    prize.args.value = 5;
    auto answer = [&](const Endpoint& endpoint) {
        return Answer::Of(endpoint).Give(player.call, endpoint, R"({"uGachaResultPendingId":1,"index":0})");
    };
    // No lottery has the id 999. Lottery 4 exists, but none of its tables is called "gone". Trying
    // again needs the table and is refused in both cases.
    for (int64_t lottery : {999, 4}) {
        player->Edit<PlayersLotteries>().undecided = {
            .id = 1, .lotteryId = lottery, .prizes = {{"gone", {prize}}}, .frames = {{0, 1, 0}}};
        EXPECT_THROW(answer(GachaPendingRetryEndpoint::entry), Refusal);
    }
    // The refused retry must have left the waiting result as it was. Its prizes are stored with
    // it, so it can be given without the table, and the five gems arrive.
    answer(GachaPendingFixEndpoint::entry);
    EXPECT_EQ(BalanceOf(player.call, Gems), gems + 5);
}

TEST_F(SandboxLotteries, TakeWhatTheySayOnce) {
    EXPECT_TRUE(client.Ask<GachaGetListAPIResponse>("gacha/getList").hasFreeGacha);
    // The free draw is requested as a discount. The balance stays at 3000, and a second request is
    // refused instead of being charged.
    Result(Draw(1, 11, R"(,"mGachaCategoryDiscountId":1)"));
    EXPECT_EQ(Points(Gems), 3000);
    EXPECT_THAT(Draw(1, 11, R"(,"mGachaCategoryDiscountId":1)"), Refused("That draw isn't available anymore."))
        << "Never at the full price";
    auto ten = Result(Draw(1, 12));
    EXPECT_EQ(ten.contentListList.Count(), 10);
    EXPECT_EQ(ten.productionNumberList.Count(), 2);
    EXPECT_EQ(Points(Gems), 0);
    EXPECT_THAT(Draw(1, 11), Refused("You don't have enough."));
    // The player has no gems left by now. That he is still told the draw isn't available shows
    // that it is checked before its price.
    EXPECT_THAT(Draw(1, 21), Refused("That draw isn't available anymore.")) << "Another lottery's draw";
    EXPECT_THAT(Draw(1, 11, "", 10), Refused("That draw isn't available anymore."));
    EXPECT_THAT(Draw(8, 81), Refused("This gacha isn't available anymore.")) << "Not open yet";
    // A day later the free draw is back.
    server.AddTime({24, 0, 0});
    EXPECT_TRUE(client.Ask<GachaGetListAPIResponse>("gacha/getList").hasFreeGacha);

    // With tickets, the player can draw as often as he has tickets.
    EXPECT_EQ(Result(Draw(101, 1012, "", 3)).contentListList.Count(), 3);
    EXPECT_THAT(Draw(101, 1011), Refused("You don't have enough."));
}

TEST_F(SandboxLotteries, LetAnotherPointStandIn) {
    // The player has 150 festive gems, which pay a part of the price.
    Result(Draw(1, 11, R"(,"mPointIdAlternativeList":[3])"));
    // A draw costs 300 gems: 150 festive ones and 150 of the usual kind, which leaves 3000 - 150 =
    // 2850.
    EXPECT_EQ(Points(Gems), 2850);
    EXPECT_EQ(Points(3), 0);
    server.AddTime({24 * 15, 0, 0});
    client.Call("user/getData");
    EXPECT_THAT(Draw(1, 11, R"(,"mPointIdAlternativeList":[2])"),
                Refused("The points you could use instead have expired."));
    // The refused draw has cost nothing, so the missing part wasn't taken from the usual gems.
    EXPECT_EQ(Points(Gems), 2850);
}

TEST_F(SandboxLotteries, GiveMarksAndBreakIntoChanceTime) {
    bool hasBegun = false;
    // Unlike ||, this operator evaluates its right side even if a chance time has begun, so ten
    // draws are made and ten marks come in.
    for (int i = 0; i < 10; ++i) hasBegun |= !Result(Draw(2, 21)).rushCategoryInfoList.IsEmpty();
    EXPECT_EQ(Points(Marks), 10);
    auto rates = [&] {
        return client.Ask<GachaProbabilityDetailAPIResponse>("gacha/probabilityDetail", R"({"mGachaSettingId":2})")
            .probabilityInfo.tableList[0]
            .frameGroupList[0]
            .frameList[0]
            .percentage;
    };
    // Whether a chance time begins is a matter of luck, so both outcomes are accepted. The list
    // and the rates must agree with what the draws reported, with 3% for the first frame instead
    // of 1%.
    EXPECT_EQ(Setting(2).categorySingle.rush.IsValid(), hasBegun);
    EXPECT_EQ(rates(), hasBegun ? 3 : 1);
}

TEST_F(SandboxLotteries, FollowTheChoiceOfTheirPlayer) {
    EXPECT_THAT(Draw(3, 31), Refused("Please choose your featured prizes first."));
    auto detail = client.Ask<GachaGetChoiceDetailAPIResponse>("gacha/getChoiceDetail", R"({"mGachaChoiceId":1})");
    // The choice has two places, and 0 marks one that isn't filled.
    EXPECT_EQ(detail.userChoiceList[0].mCommonPrizeContentIdList, (List<int64_t>{0, 0}));
    auto choose = [&](const std::string& ids) {
        return client.Call(
            "gacha/choice",
            R"({"mGachaChoiceId":1,"userChoiceList":[{"mGachaChoiceElementId":1,"mCommonPrizeContentIdList":[)" + ids +
                "]}]}");
    };
    // One prize is too few, the same one can't fill both places, 10031001 isn't accepted beside
    // the first, and empty places are no choice.
    for (const char* wrong : {"10011001", "10011001,10011001", "10011001,10031001", "0,0"})
        EXPECT_THAT(choose(wrong), Refused("That draw isn't available anymore.")) << wrong;
    EXPECT_THAT(choose("10011001,20016001"), StartsWith("{"));
    EXPECT_EQ(Setting(3).choice.isSelected, 1);
    Result(Draw(3, 31));
}

TEST_F(SandboxLotteries, GiveNothingBeforeThePlayerHasDecided) {
    size_t cards = Cards();
    auto result = Result(Draw(4, 42));
    ASSERT_TRUE(result.HasPendingInfo());
    // The cards are counted again because a waiting result mustn't have given anything yet. It
    // also blocks draws from other lotteries.
    EXPECT_EQ(Cards(), cards);
    EXPECT_THAT(Draw(1, 11), Refused("Another result is waiting for your decision."));
    std::string id = std::to_string(result.pendingInfo.uGachaResultPendingId);
    server.AddTime({24 * 30, 0, 0});  // the player may take his time
    auto again = [&] { return client.Call("gacha/pendingRetry", R"({"index":2,"uGachaResultPendingId":)" + id + "}"); };
    // The draw has cost 1500 of the 3000 gems. The first retry is free, the second costs 50 and
    // the third 100.
    for (int64_t gems : {1500, 1450, 1350}) {
        EXPECT_THAT(again(), StartsWith("{"));
        EXPECT_EQ(Points(Gems), gems) << "The first time is free";
    }
    EXPECT_THAT(again(), Refused("That draw isn't available anymore.")) << "Three tries";
    auto list = client.Ask<GachaGetListAPIResponse>("gacha/getList");
    ASSERT_EQ(list.pendingInfo.contentListList.Count(), 10);
    EXPECT_THAT(client.Call("gacha/pendingFix", R"({"uGachaResultPendingId":)" + id + "}"), StartsWith("{"));
    size_t news = 0;
    // Only characters that the player didn't have add a card. The flag of each prize in the list
    // tells which ones do, so the waiting result has to be read before it is accepted.
    for (const auto& prize : list.pendingInfo.contentListList) news += size_t(prize.l[0].args.get);
    EXPECT_EQ(Cards(), cards + news) << "He gets what was shown to him";
    EXPECT_THAT(client.Call("gacha/pendingFix", R"({"uGachaResultPendingId":)" + id + "}"),
                Refused("This result has already been decided."));
}

TEST_F(SandboxLotteries, EmptyTheirCrates) {
    // A crate from which nothing has been taken can't be replaced.
    EXPECT_THAT(client.Call("gacha/boxReset", R"({"mGachaCategoryId":51})"),
                Refused("That draw isn't available anymore."));
    EXPECT_EQ(Setting(5).categorySingle.prizeCount, 1);
    for (int i = 0; i < 5; ++i) EXPECT_EQ(Result(Draw(5, 51, "", 10)).contentListList.Count(), 10);
    EXPECT_EQ(Points(Coins), 0);
    auto box = client.Ask<GachaBoxDetailAPIResponse>("gacha/boxDetail", R"({"mGachaCategoryId":51})").boxGachaInfo;
    int64_t left = 0;
    for (const auto& content : box.currentBox.contentList) left += content.count;
    // Five times ten draws leave 60 - 50 = 10 prizes, and the list of lotteries has to show the
    // same number as the details.
    EXPECT_EQ(left, 10);
    EXPECT_EQ(Setting(5).boxContentCount, 10);
    std::string reset = client.Call("gacha/boxReset", R"({"mGachaCategoryId":51})");
    // What is left depends on luck, and so may the permission to reset. The test therefore only
    // demands that the server does what it has announced.
    EXPECT_EQ(reset.starts_with("{"), box.currentBox.canReset);
}

TEST_F(SandboxLotteries, TakeAVideoForAPrice) {
    // Asks for a new token and wraps it as an addition to the request of Draw, which is why it
    // begins with a comma.
    auto proof = [&] {
        auto reply = client.Ask<AdRewardGenerateOneTimeTokenAPIResponse>("ad-reward/generateOneTimeToken",
                                                                         R"({"mAdRewardId":1})");
        return R"(,"adRewardInfo":{"mAdRewardId":1,"oneTimeToken":")" + reply.oneTimeToken + R"("})";
    };
    std::string first = proof();
    EXPECT_THAT(Draw(1, 12, first), Refused("That draw isn't available anymore.")) << "Only a single draw";
    // The refusal above hasn't used up the token, so the single draw still accepts it and costs no
    // gems. After that, neither the old token nor a request for a new one works.
    EXPECT_EQ(Result(Draw(1, 11, first)).uAdReward.grantedCount, 1);
    EXPECT_EQ(Points(Gems), 3000);
    EXPECT_THAT(Draw(1, 11, first), Refused("There is no reward for a video now."));
    EXPECT_THAT(client.Call("ad-reward/generateOneTimeToken", R"({"mAdRewardId":1})"),
                Refused("There is no reward for a video now."));

    // The other advert belongs to a lottery from which the player will soon have drawn as much as he may.
    constexpr int64_t Most = 30;
    auto offersVideos = [&] { return client.Ask<HomeGetDataAPIResponse>("home/getData").hasAdGacha; };
    // The first advert is used up, so this offer can only come from the other one.
    EXPECT_TRUE(offersVideos());
    for (int64_t i = 0; i < Most; ++i) Result(Draw(9, 91));
    EXPECT_FALSE(offersVideos());
    // Once the limit is reached, the lottery shows no advert either, which an id of 0 stands for.
    EXPECT_EQ(Setting(9).categorySingle.mAdReward.id, 0);
}
