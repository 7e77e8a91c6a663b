/*
 * Plays days, weeks and a whole year against a sandbox server and checks what the player finds:
 * gifts, cheers, missions, matches and news. Each test makes its own Server with a Client, logs
 * in, and then mixes calls with moves of the clock, through Server::AddTime or
 * framework::ServerDate::ahead. Call gives the raw answer, Ask a typed one whose fields can be
 * checked. The order of the calls matters, because the tests compare what the server says before
 * and after a day passes or a match is played.
 */
#include <gmock/gmock.h>

#include "engine_core/networking/endpoints/community.h"
#include "engine_core/networking/endpoints/gift_box.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "engine_core/networking/endpoints/mission.h"
#include "engine_core/networking/endpoints/news.h"
#include "tests/sandbox/test_client.h"

using namespace sandbox;
using namespace engine_core::networking;
using testing::StartsWith;

namespace {

// The player logs in, takes all rewards, cheers and chats with others, and plays.
void SpendAnEvening(Client& client, size_t& longest) {
    // The order counts: hunt/finish names no match, so it has to follow the hunt/start that it
    // ends.
    for (const auto& [path, param] : std::initializer_list<std::pair<const char*, const char*>>{
             {"home/getData", "{}"},
             {"news/getArticleList", "{}"},
             {"community/sendYell", R"({"category":1})"},
             {"community/sendChat", R"({"type":1,"targetUMasterId":2003,"body":"Good evening!"})"},
             {"hunt/start", R"({"mHuntTimetableId":1,"mHuntEnemyId":1011})"},
             {"hunt/finish", R"({"battleResult":1})"},
             {"gift-box/receiveAll", "{}"},
             {"mission/receiveCategoryBulk", R"({"mDailyMissionCategoryIdList":[1,2,3,4,5,11,12,13,14]})"},
             {"chara-library/receivePrize", R"({"parentMCharaIdList":[10011001,10012001]})"}}) {
        std::string answer = client.Call(path, param);
        // The two refusals are limits that a player can reach by doing the same every evening, so
        // they pass. Other answers without a brace are fatal, but an ASSERT leaves just this
        // function: the test goes on unless the call is wrapped in ASSERT_NO_FATAL_FAILURE.
        ASSERT_THAT(answer, testing::AnyOf(StartsWith("{"), Refused("You can't send this cheer today."),
                                           Refused("This conversation is full.")))
            << path;
        longest = std::max(longest, answer.size());
    }
}

}  // namespace

TEST(SandboxWorld, EveryEveningBringsSomethingNew) {
    Server server;
    Client client(server);
    client.LogIn();
    client.Call("community/follow", R"({"targetUMasterId":2002})");
    // Round 0 below is therefore already the day after the login.
    server.AddTime({24, 0, 0});
    // Sets ignore repeats: gifts with the same message count as one present, and a match that
    // opens on several days counts once.
    std::set<std::string> papers, presents, openMatches;
    int64_t cheers = 0, lines = 0, missions = 0;
    for (int day = 0; day < 7; ++day) {
        auto home = client.Ask<HomeGetDataAPIResponse>("home/getData");
        EXPECT_FALSE(home.loginStampReceiveResultList.IsEmpty());
        // The first day's gift was already there before.
        if (day > 0) EXPECT_GE(home.unreceivedGiftCount, 1);
        cheers += home.unViewedYellCount;
        lines += home.unViewedChatCount;
        missions += home.finishedMissionCount;
        EXPECT_EQ(home.newsArticleForcedDisplayTarget, day < 2 ? "" : "cup");
        auto paper = client.Ask<NewsGetArticleListAPIResponse>("news/getArticleList").articleList[0];
        // insert reports false for a title that is already there, so the first article needs a new
        // title on each of the seven days.
        EXPECT_TRUE(papers.insert(paper.title).second) << paper.title;
        for (const auto& gift : client.Ask<GiftBoxGetGiftListAPIResponse>("gift-box/getGiftList").giftList) {
            presents.insert(gift.message);
        }
        for (const char* match :
             {R"({"mHuntTimetableId":4,"mHuntEnemyId":4001})", R"({"mHuntTimetableId":5,"mHuntEnemyId":5001})"}) {
            // A refusal is no failure here, because a match may be closed on this day.
            if (client.Call("hunt/start", match).starts_with("{")) openMatches.insert(match);
        }
        size_t longest = 0;
        SpendAnEvening(client, longest);
        client.Call("community/getYellList");
        server.AddTime({24, 0, 0});
    }
    EXPECT_GE(presents.size(), 10);
    EXPECT_GE(cheers, 10);
    EXPECT_GE(lines, 2);
    EXPECT_GE(missions, 7);
    EXPECT_EQ(openMatches.size(), 2) << "One in the middle of the week, one at its end";
}

TEST(SandboxWorld, RewardsOfAWeekWaitInTheNextOne) {
    constexpr int64_t FollowSomebody = 11002, CheerOften = 11001;
    Server server;
    Client client(server);
    client.LogIn();
    // A mission that isn't listed gives {0, 0}, so the loops below take a status of 0 as closed.
    auto stateOf = [&](int64_t id) {
        for (const auto& mission : client.Ask<MissionGetListAPIResponse>("mission/getList").missionList) {
            if (mission.mDailyMissionId == id) return std::pair(mission.progressStatus, mission.passingCount);
        }
        return std::pair<int64_t, int64_t>();
    };
    // Goes on to the first day of the week for this mission.
    for (bool isOpen : {true, false}) {
        while ((stateOf(FollowSomebody).first != 0) == isOpen) server.AddTime({24, 0, 0});
    }
    // The mission has just opened: the first pass above skips the rest of a period that is already
    // running, the second one the closed days. From any other day, the 10 days expected below
    // wouldn't come out.
    client.Call("community/follow", R"({"targetUMasterId":2002})");
    EXPECT_EQ(stateOf(FollowSomebody), std::pair(int64_t{2}, int64_t{1}));
    int64_t days = 0, cheers = 0;
    for (; stateOf(FollowSomebody).first != 0; ++days) {
        client.Call("community/sendYell", R"({"category":1})");
        // Has to be read before the clock moves, since a mission that has left the list would give
        // 0. Ten rounds send a cheer, but the count stays at 7.
        cheers = stateOf(CheerOften).second;
        server.AddTime({24, 0, 0});
    }
    EXPECT_EQ(cheers, 7);
    EXPECT_EQ(days, 10);
}

TEST(SandboxWorld, AFloorWonAfterMidnightIsNoneOfTheNextTower) {
    Server server;
    Client client(server);
    client.LogIn();
    auto floors = [&] {
        return client.Ask<HuntGetTimetableDetailAPIResponse>("hunt/getTimetableDetail", R"({"mHuntTimetableId":3})")
            .enemyHistory.mHuntEnemyIdList;
    };
    client.Call("hunt/start", R"({"mHuntTimetableId":3,"mHuntEnemyId":3001})");
    client.Call("hunt/finish", R"({"battleResult":1})");
    ASSERT_THAT(floors(), testing::ElementsAre(3001));
    // Each round starts a match and then lets a day pass. When the list of floors becomes empty,
    // the open match is thus one from before the change. The cancel drops the match of the round
    // before.
    for (int day = 0; day < 28 && !floors().IsEmpty(); ++day) {
        client.Call("hunt/cancel");
        client.Call("hunt/start", R"({"mHuntTimetableId":3,"mHuntEnemyId":3002})");
        server.AddTime({24, 0, 0});
    }
    // Tells the change of towers from a loop that has merely used up its 28 days.
    ASSERT_THAT(floors(), testing::IsEmpty());
    auto won = client.Ask<HuntFinishAPIResponse>("hunt/finish", R"({"battleResult":1})");
    EXPECT_FALSE(won.prizeSetList.IsEmpty());
    EXPECT_THAT(floors(), testing::IsEmpty());
}

TEST(SandboxWorld, CountsAPracticeMatchOnceItIsPlayed) {
    constexpr int64_t PlayFivePracticeMatches = 2010;
    Server server;
    Client client(server);
    client.LogIn();
    auto count = [&] {
        for (const auto& mission : client.Ask<MissionGetListAPIResponse>("mission/getList").missionList) {
            if (mission.mDailyMissionId == PlayFivePracticeMatches) return mission.passingCount;
        }
        return int64_t{-1};
    };
    const char* other = R"({"opponentUMasterId":2003})";
    // This team was selected for another match.
    client.Call("deck/select", R"({"useType":4,"partyNumber":1})");
    // This call stands between the selection and the match, so the selection doesn't belong to the
    // match. Further down, the two follow each other directly.
    client.Call("user/getProfile", R"({"targetUMasterId":2003})");
    client.Call("pvp-mimic/getBattleData", other);
    // Both 0 and -1 pass: the mission may be listed without progress or not be listed.
    EXPECT_LE(count(), 0);
    client.Call("deck/select", R"({"useType":4,"partyNumber":1})");
    client.Call("pvp-mimic/getBattleData", other);
    // The same request without a new selection must not count as a second match.
    client.Call("pvp-mimic/getBattleData", other);
    EXPECT_EQ(count(), 1);
}

TEST(SandboxWorld, GoesOnWhenTheMachinesClockIsPutBack) {
    const platform::TimeSpan day(24, 0, 0), year(365 * 24, 0, 0);
    Server server;
    Client client(server);
    client.LogIn();
    size_t longest = 0;
    // What this evening leaves behind is dated a year ahead, and lies in the future once the year
    // is taken off again.
    framework::ServerDate::ahead += year;
    SpendAnEvening(client, longest);
    framework::ServerDate::ahead -= year;
    client.Call("home/getData");
    int64_t cheers = 0;
    for (int i = 0; i < 3; ++i) {
        SCOPED_TRACE(i);
        framework::ServerDate::ahead += day;
        auto home = client.Ask<HomeGetDataAPIResponse>("home/getData");
        EXPECT_FALSE(home.loginStampReceiveResultList.IsEmpty());
        EXPECT_GE(home.finishedMissionCount, 1);
        EXPECT_GE(home.unreceivedGiftCount, 1);
        EXPECT_TRUE(home.hasFreeGacha);
        cheers += home.unViewedYellCount;
        SpendAnEvening(client, longest);
        client.Call("community/getYellList");
    }
    EXPECT_GE(cheers, 3);
}

TEST(SandboxWorld, ADayBringsItsGiftOnce) {
    Server server;
    Client client(server);
    client.LogIn();
    // Visits the next day and comes back, so the clock ends where it began. The first trip may
    // bring gifts for both days; the five later ones see the same days and must add none.
    auto seeTomorrow = [&] {
        for (int32_t hours : {24, -24}) {
            server.AddTime({hours, 0, 0});
            client.Call("home/getData");
        }
        return client.Ask<GiftBoxGetGiftListAPIResponse>("gift-box/getGiftList").giftList.Count();
    };
    const int32_t gifts = seeTomorrow();
    for (int i = 0; i < 5; ++i) EXPECT_EQ(seeTomorrow(), gifts);
}

TEST(SandboxWorld, IsSoundAfterAYear) {
    Server server;
    Client client(server);
    client.isEncrypted = false;
    client.LogIn();
    client.Call("community/follow", R"({"targetUMasterId":2002})");
    size_t longest = 0;
    for (int day = 0; day < 365; ++day) {
        // Ends the year at the first bad answer, and names its day.
        ASSERT_NO_FATAL_FAILURE(SpendAnEvening(client, longest)) << "on day " << day;
        server.AddTime({24, 0, 0});
    }
    EXPECT_LT(longest, 200'000);
    auto data = client.Ask<UserGetDataAPIResponse>("user/getData");
    for (const NativeApiPoint& point : data.itemContainer->point) EXPECT_GE(point.value, 0) << point.mPointId;
    EXPECT_LE(client.Ask<CommunityGetYellListAPIResponse>("community/getYellList").uYellList.Count(), 50);
    // The loop has ended with a move of the clock, so this is the first visit to home on a new
    // day.
    EXPECT_FALSE(client.Ask<HomeGetDataAPIResponse>("home/getData").loginStampReceiveResultList.IsEmpty());
}
