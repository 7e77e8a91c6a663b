#include <gmock/gmock.h>

#include "engine_core/networking/endpoints/chara_variable.h"
#include "engine_core/networking/endpoints/community.h"
#include "engine_core/networking/endpoints/home.h"
#include "tests/sandbox/test_client.h"

using namespace sandbox;
using namespace engine_core::networking;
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
    client.Call("community/follow", Target(other.uMasterId));
    EXPECT_FALSE(profile().canFollow);
    EXPECT_EQ(client.Ask<CommunityGetFollowListAPIResponse>("community/getFollowList").communityUserStatusList.Count(),
              1);

    auto cheered = client.Ask<CommunitySendYellAPIResponse>("community/sendYell", Target(other.uMasterId));
    EXPECT_EQ(cheered.yellResult.successCount, 1);
    EXPECT_EQ(cheered.itemContainer->point[0].value, cheered.yellResult.yellPointList[0].value);
    EXPECT_THAT(client.Call("community/sendYell", Target(other.uMasterId)), StartsWith("code 2013")) << "Once a day";
    server.AddTime({24, 0, 0});
    EXPECT_TRUE(profile().canYell);

    client.Call("community/block", Target(other.uMasterId));
    EXPECT_EQ(client.Ask<CommunityGetFollowListAPIResponse>("community/getFollowList").communityUserStatusList.Count(),
              0);
    for (int64_t nobody : {0, 5, -1}) {
        EXPECT_THAT(client.Call("community/follow", Target(nobody)), StartsWith("code 2010")) << nobody;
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
                StartsWith("code 2013"))
        << "A stamp that the player doesn't have";
}
