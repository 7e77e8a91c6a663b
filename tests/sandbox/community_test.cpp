#include <gmock/gmock.h>

#include "engine_core/networking/endpoints/chara_variable.h"
#include "engine_core/networking/endpoints/community.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/translate.h"
#include "sandbox/local_text.h"
#include "tests/sandbox/test_client.h"

using namespace sandbox;
using namespace engine_core::networking;
using platform::List;
using testing::ElementsAre;
using testing::StartsWith;

namespace {

std::string Target(int64_t id) {
    return R"({"targetUMasterId":)" + std::to_string(id) + "}";
}

}  // namespace

TEST(SandboxCommunity, PeopleCanBeFollowedCheeredAndBlocked) {
    Server server;
    Client client(server);
    client.LogIn();
    auto found = client.Ask<CommunitySearchUserAPIResponse>(
        "community/searchUser", R"({"combatPowerFrom":"0","combatPowerTo":"0","deckRankFrom":-1,"deckRankTo":-1})");
    ASSERT_EQ(found.communityUserStatusList.Count(), 30);
    const UserCommunityUserStatus& other = found.communityUserStatusList[3];
    EXPECT_GT(other.MaxCombatPowerAsLong(), 10000);

    auto profile = [&] {
        return client.Ask<UserGetProfileAPIResponse>("user/getProfile", Target(other.uMasterId)).user;
    };
    EXPECT_EQ(profile().name, other.name);
    EXPECT_EQ(profile().charaVariableList.Count(), 11);
    EXPECT_TRUE(profile().canFollow && profile().canYell && profile().canBlock);
    auto first = client.Ask<UserGetProfileAPIResponse>("user/getProfile", Target(2001)).user;
    EXPECT_EQ(first.profileExtensionList[0].value, "21") << "People don't move when countries are added";
    client.Call("community/follow", Target(other.uMasterId));
    EXPECT_FALSE(profile().canFollow);
    EXPECT_EQ(client.Ask<CommunityGetFollowListAPIResponse>("community/getFollowList").communityUserStatusList.Count(),
              1);

    auto cheered = client.Ask<CommunitySendYellAPIResponse>("community/sendYell", Target(other.uMasterId));
    EXPECT_EQ(cheered.yellResult.successCount, 1);
    EXPECT_EQ(cheered.itemContainer->point[0].value, cheered.yellResult.yellPointList[0].value);
    EXPECT_THAT(client.Call("community/sendYell", Target(other.uMasterId)), Refused("You can't send this cheer today."))
        << "Once a day";
    // The category in the request doesn't change that.
    EXPECT_THAT(client.Call("community/sendYell", R"({"targetUMasterId":77,"category":2})"),
                Refused("This player can't be found."));
    server.AddTime({24, 0, 0});
    EXPECT_TRUE(profile().canYell);

    client.Call("community/block", Target(other.uMasterId));
    EXPECT_EQ(client.Ask<CommunityGetFollowListAPIResponse>("community/getFollowList").communityUserStatusList.Count(),
              0);
    for (int64_t nobody : {0, 5, -1}) {
        EXPECT_THAT(client.Call("community/follow", Target(nobody)), Refused("This player can't be found.")) << nobody;
    }
}

TEST(SandboxCommunity, PeopleAnswer) {
    Server server;
    Client client(server);
    client.LogIn();
    auto unread = [&] { return client.Ask<HomeGetDataAPIResponse>("home/getData").unViewedChatCount; };
    const char* line = R"({"type":1,"targetUMasterId":2001,"body":"Nice goal!"})";
    EXPECT_EQ(client.Ask<CommunitySendChatAPIResponse>("community/sendChat", line).uChatList.Count(), 1);
    EXPECT_EQ(unread(), 0);
    server.AddTime({0, 1, 0});
    EXPECT_EQ(unread(), 1);
    auto lines = client.Ask<CommunityGetChatDetailAPIResponse>("community/getChatDetail", Target(2001)).uChatList;
    ASSERT_EQ(lines.Count(), 2);
    EXPECT_EQ(lines[1].fromUMasterId, 2001);
    EXPECT_EQ(unread(), 0);
    EXPECT_THAT(client.Call("community/sendChat", R"({"type":2,"targetUMasterId":2001,"body":"99"})"),
                Refused("This message can't be sent."))
        << "A stamp that the player doesn't have";
}

// The player may have changed his language since he got the line.
TEST(SandboxCommunity, LinesOfPeopleCanBeTranslatedFromEachLanguage) {
    Server server;
    Client client(server);
    client.LogIn();
    client.language = "de";
    auto translate = [&](const std::string& text) {
        return client
            .Ask<TranslateTranslateCallApiAPIResponse>("translate/translateCallApi", R"({"text":")" + text + "\"}")
            .translateText;
    };
    const LocalText line{.ja = "寝る前にフォーメーションを数えると、よく眠れるよ。",
                         .en = "Can't sleep? Count formations. I never get past 4-4-2."};
    for (const char* language : {"ja", "en", "ar", "fr", "tw"}) {
        EXPECT_EQ(translate(line.In(language)), line.In("de")) << language;
    }
    // A stored line may lack the marks around its numbers.
    EXPECT_EQ(translate("لا تستطيع النوم؟ عُدّ الخطط. أنا لا أتجاوز 4-4-2 أبدًا."), line.In("de"));
    EXPECT_EQ(translate("4-4-2!"), "4-4-2!");
}

TEST(SandboxCommunity, PlayersOfOneServerMeet) {
    Server server;
    Client hana(server), mio(server);
    auto begin = [](Client& client, const std::string& name) {
        client.LogIn();
        client.Call("user/initialize", R"({"mIconId":2,"name":")" + name + "\"}");
        return client.Ask<UserGetDataAPIResponse>("user/getData").user.uMasterId;
    };
    const int64_t hanasId = begin(hana, "Red Fox"), miosId = begin(mio, "Blue Owl");
    auto found =
        hana.Ask<CommunitySearchUserAPIResponse>("community/searchUser", R"({"name":"Owl","deckRankFrom":-1})");
    ASSERT_EQ(found.communityUserStatusList.Count(), 1);
    EXPECT_EQ(found.communityUserStatusList[0].uMasterId, miosId);

    auto say = [](Client& client, int64_t to, const char* text) {
        return client.Call("community/sendChat",
                           R"({"type":1,"body":")" + std::string(text) + R"(",)" + Target(to).substr(1));
    };
    auto lines = [](Client& client, int64_t other) {
        List<std::string> said;
        for (const auto& line :
             client.Ask<CommunityGetChatDetailAPIResponse>("community/getChatDetail", Target(other)).uChatList)
            said.Add(std::to_string(line.fromUMasterId == other) + line.body);
        return said;
    };
    say(hana, miosId, "Hello!");
    hana.isRetry = true;
    say(hana, miosId, "Hello!");
    hana.isRetry = false;
    hana.Call("community/sendYell", Target(miosId));
    auto home = mio.Ask<HomeGetDataAPIResponse>("home/getData");
    EXPECT_EQ(home.unViewedChatCount, 1);
    EXPECT_EQ(home.unViewedYellCount, 1);
    say(mio, hanasId, "Hi.");
    EXPECT_THAT(lines(mio, hanasId), ElementsAre("1Hello!", "0Hi."));
    EXPECT_THAT(lines(hana, miosId), ElementsAre("0Hello!", "1Hi."));
    mio.Call("community/block", Target(hanasId));
    say(hana, miosId, "Are you there?");
    EXPECT_EQ(lines(mio, hanasId).Count(), 2);
    EXPECT_EQ(lines(hana, miosId).Count(), 3);
    hana.Call("community/follow", Target(miosId));
    mio.Call("user/withdraw");
    EXPECT_EQ(hana.Ask<CommunityGetTodayYellDetailAPIResponse>("community/getTodayYellDetail").followedCount, 0);
    EXPECT_THAT(say(hana, miosId, "Bye."), Refused("This player can't be found."));
}
