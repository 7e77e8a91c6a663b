#include "sandbox/player.h"

#include <gmock/gmock.h>

#include "platform/device/files.h"
#include "sandbox/players.h"
#include "sandbox/possessions.h"
#include "tests/support/own_folders.h"

using namespace sandbox;
using platform::Files;

namespace {

int64_t GemsOf(const Player& player) {
    return player.Get<Possessions>().points[0].value;
}

}  // namespace

TEST(SandboxPlayer, KeepsWhatWasEditedOrNothing) {
    OwnFolders folders;
    const std::string folder = folders.Path("player");
    {
        Player player(100001, folder);
        player.BeginWith("sandbox/world/starter.json");
        player.Edit<Profile>().user.name = "Hana";
        player.Keep();
        player.Edit<Profile>().user.name = "Mio";
        player.Edit<Possessions>().points[0].value = 7;
        player.Undo();
        EXPECT_FALSE(player.IsEdited());
        EXPECT_EQ(player.Get<Profile>().user.name, "Hana");
    }
    Player player(100001, folder);
    EXPECT_EQ(player.Get<Profile>().user.name, "Hana");
    EXPECT_EQ(GemsOf(player), 3000);
    EXPECT_EQ(player.Get<Decks>().decks[0].memberIdList[0].l[1],
              player.Get<TrainedCharacters>().trainedCharacters[0].id);
}

TEST(SandboxPlayer, FinishesWhatAKilledServerHadBegun) {
    OwnFolders folders;
    const std::string folder = folders.Path("player");
    // The points are written, the name isn't.
    Files::Write(folder + "/possessions.json", R"({"points":[{"mPointId":1,"value":7}]})");
    Files::Write(folder + "/profile.json", R"({"user":{"name":"Hana"}})");
    Files::Write(folder + "/changes.json",
                 R"({"possessions":{"points":[{"mPointId":1,"value":7}]},"profile":{"user":{"name":"Mio"}}})");
    Player player(100001, folder);
    EXPECT_EQ(GemsOf(player), 7);
    EXPECT_EQ(player.Get<Profile>().user.name, "Mio");
}

// A folder in the place of a file can't be written, as on a full disk.
TEST(SandboxPlayer, DoesEachThingOnceOnAFullDisk) {
    OwnFolders folders;
    const std::string folder = folders.Path("player"), points = folder + "/possessions.json";
    auto rename = [](Player& player, const char* name, int64_t gems) {
        player.Edit<Profile>().user.name = name;
        player.Edit<Possessions>().points[0].value = gems;
        player.Keep();
    };
    {
        Player player(100001, folder);
        player.BeginWith("sandbox/world/starter.json");
        player.Keep();
        Files::Delete(points);
        Files::CreateFolder(points + "/full");
        rename(player, "Hana", 7);
    }
    {
        Player player(100001, folder);
        EXPECT_EQ(GemsOf(player), 7);
        EXPECT_EQ(player.Get<Profile>().user.name, "Hana");
        // Without a place for what has changed, nothing has.
        Files::Delete(folder + "/changes.json");
        Files::CreateFolder(folder + "/changes.json/full");
        EXPECT_THROW(rename(player, "Mio", 8), platform::Error);
        player.Undo();
        EXPECT_EQ(GemsOf(player), 7);
        Files::DeleteFolder(folder + "/changes.json");
        Files::DeleteFolder(points);
        player.Edit<Profile>().user.name = "Sol";
        player.Keep();
    }
    Player player(100001, folder);
    EXPECT_EQ(GemsOf(player), 7);
    EXPECT_EQ(player.Get<Profile>().user.name, "Sol");
}

TEST(SandboxPlayers, SurviveADamagedFile) {
    OwnFolders folders;
    const std::string folder = folders.Path("players");
    {
        Players players(folder);
        Player& player = players.Create();
        player.Edit<Account>().appTokenDigest = Players::DigestOf("secret");
        player.Edit<Possessions>().points[0].value = 7;
        player.Keep();
    }
    for (const char* damaged : {"account.json", "possessions.json", "possessions.copy", "changes.json"})
        Files::Write(folder + "/100001/" + damaged, "{");
    Players players(folder);
    Player* player = players.FindByAppToken("secret");
    ASSERT_TRUE(player);
    EXPECT_EQ(GemsOf(*player), 7);
}

TEST(SandboxPlayers, KnowsThoseOfOlderVersions) {
    OwnFolders folders;
    const std::string folder = folders.Path("players");
    Files::Write(folder + "/100007.json",
                 R"({"appTokenDigest":")" + Players::DigestOf("secret") +
                     R"(","user":{"uMasterId":100007,"name":"Hana"},"points":[{"mPointId":1,"value":7}]})");
    for (int start = 0; start < 2; ++start) {
        Players players(folder);
        Player* player = players.FindByAppToken("secret");
        ASSERT_TRUE(player);
        EXPECT_EQ(player->Id(), 100007);
        EXPECT_EQ(GemsOf(*player), 7);
        EXPECT_FALSE(player->Get<TrainedCharacters>().trainedCharacters.IsEmpty()) << "What he lacks, he gets";
    }
    EXPECT_GT(Players(folder).Create().Id(), 100007);
}
