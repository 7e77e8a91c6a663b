#include "sandbox/player.h"

#include <gmock/gmock.h>

#include <filesystem>

#include "platform/device/files.h"
#include "sandbox/call_history.h"
#include "sandbox/clubs.h"
#include "sandbox/community.h"
#include "sandbox/players.h"
#include "sandbox/training/run.h"
#include "tests/support/own_folders.h"

using namespace sandbox;
using platform::Files;

namespace {

int64_t GemsOf(const Player& player) {
    return player.Get<Possessions>().points[0].value;
}

}  // namespace

TEST(SandboxPlayers, KeepWhatWasEditedOfWhomeverOrNothing) {
    OwnFolders folders;
    const std::string folder = folders.Path("players");
    {
        Players players(folder);
        Player &hana = players.Create(), &mio = players.Create();
        hana.Edit<Profile>().user.name = "Hana";
        players.Keep();
        hana.Edit<Possessions>().points[0].value = 7;
        mio.Edit<Profile>().user.name = "Mio";
        players.TheWorld().Edit<Clubs>().clubs.Clear();
        const int64_t third = players.Create().Id();
        players.Delete(hana);
        players.Undo();
        EXPECT_FALSE(players.IsEdited());
        EXPECT_FALSE(players.Find(third));
        EXPECT_EQ(GemsOf(*players.Find(hana.Id())), 3000);
        EXPECT_EQ(mio.Get<Profile>().user.name, "");
    }
    Players players(folder);
    const Player& hana = *players.Find(100001);
    EXPECT_EQ(hana.Get<Profile>().user.name, "Hana");
    EXPECT_EQ(hana.Get<Decks>().decks[0].memberIdList[0].l[1], hana.Get<TrainedCharacters>().trainedCharacters[0].id);
    EXPECT_EQ(players.TheWorld().Get<Clubs>().clubs.Count(), 24);
    // Nobody gets the id of somebody who has left.
    players.Delete(*players.Find(100002));
    players.Keep();
    EXPECT_EQ(players.Create().Id(), 100003);
}

// What a server leaves that is killed between any two files, or whose machine loses its power: some are new, some old,
// and of some nothing is left.
TEST(SandboxPlayers, AreWholeWhereverTheServerIsKilled) {
    namespace fs = std::filesystem;
    OwnFolders folders;
    const std::string before = folders.Path("before"), after = folders.Path("after"), killed = folders.Path("killed");
    auto copy = [](const std::string& from, const std::string& to) {
        fs::remove_all(to);
        fs::copy(from, to, fs::copy_options::recursive);
    };
    {
        Players players(before);
        players.Create();
        players.Create();
        players.Create();
        players.Keep();
    }
    {
        copy(before, after);
        Players players(after);
        players.Find(100001)->Edit<Profile>().user.name = "Hana";
        players.Find(100001)->Edit<Possessions>().points[0].value = 7;
        players.Find(100002)->Edit<Profile>().user.name = "Mio";
        for (int64_t id : {100001, 100002}) players.Find(id)->Edit<Community>().chatLines.Add({.body = "Hello"});
        players.TheWorld().Edit<Clubs>().clubs.Clear();
        players.Delete(*players.Find(100003));
        players.Keep();
        fs::copy(after + "/journal", before + "/journal");
    }
    std::vector<std::string> files;
    for (const auto& file : fs::recursive_directory_iterator(after)) {
        if (file.is_regular_file() && file.path().filename() != "last_journal")
            files.push_back(fs::relative(file.path(), after).string());
    }
    ASSERT_GT(files.size(), 20u);
    for (size_t written = 0; written <= files.size(); written += 5) {
        SCOPED_TRACE(written < files.size() ? files[written] : "all");
        copy(before, killed);
        for (size_t i = 0; i < written; ++i) {
            fs::create_directories(fs::path(killed + "/" + files[i]).parent_path());
            fs::copy_file(after + "/" + files[i], killed + "/" + files[i], fs::copy_options::overwrite_existing);
        }
        for (const char* part : {"100001/possessions", "100002/profile"}) {
            for (const char* ending : {".json", ".copy"}) Files::Write(killed + "/" + part + ending, "", false);
        }
        for (int start = 0; start < 2; ++start) {
            Players players(killed);
            ASSERT_TRUE(players.Find(100001) && players.Find(100002));
            EXPECT_EQ(players.Find(100001)->Get<Profile>().user.name, "Hana");
            EXPECT_EQ(GemsOf(*players.Find(100001)), 7);
            EXPECT_EQ(players.Find(100002)->Get<Profile>().user.name, "Mio");
            for (int64_t id : {100001, 100002}) {
                EXPECT_EQ(players.Find(id)->Get<Community>().chatLines.Count(), 1) << "a line that both have";
            }
            EXPECT_TRUE(players.TheWorld().Get<Clubs>().clubs.IsEmpty());
            EXPECT_FALSE(players.Find(100003)) << "Nobody who was deleted comes back";
        }
    }
}

// A folder in the place of a file can't be written, as on a full disk.
TEST(SandboxPlayers, DoEachThingOnceOnAFullDisk) {
    OwnFolders folders;
    const std::string folder = folders.Path("players"), points = folder + "/100001/possessions.json";
    auto rename = [](Players& players, const char* name, int64_t gems) {
        Player& player = *players.Find(100001);
        player.Edit<Profile>().user.name = name;
        player.Edit<Possessions>().points[0].value = gems;
        players.Keep();
    };
    {
        Players players(folder);
        players.Create();
        players.Keep();
    }
    Files::Delete(points);
    Files::CreateFolder(points + "/full");
    {
        Players players(folder);
        rename(players, "Hana", 7);
    }
    {
        Players players(folder);
        Player& player = *players.Find(100001);
        EXPECT_EQ(GemsOf(player), 7);
        EXPECT_EQ(player.Get<Profile>().user.name, "Hana");
        Files::DeleteFolder(points);
    }
    {
        Players players(folder);
        // Without a place for what has changed, nothing has.
        Files::CreateFolder(folder + "/journal/full");
        EXPECT_THROW(rename(players, "Mio", 8), platform::Error);
        players.Undo();
        EXPECT_EQ(GemsOf(*players.Find(100001)), 7);
        EXPECT_THROW((players.Create(), players.Keep()), platform::Error);
        players.Undo();
        EXPECT_EQ(players.All().Count(), 1);
        Files::DeleteFolder(folder + "/journal");
        rename(players, "Sol", 7);
    }
    EXPECT_EQ(Players(folder).Find(100001)->Get<Profile>().user.name, "Sol");
}

TEST(SandboxPlayers, SurviveDamagedFiles) {
    OwnFolders folders;
    const std::string folder = folders.Path("players"), own = folder + "/100001/";
    {
        Players players(folder);
        Player& player = players.Create();
        player.Edit<Account>().appTokenDigest = Players::DigestOf("secret");
        player.Edit<Possessions>().points[0].value = 7;
        player.Edit<Trainings>().trainingRun.pending.uTrainingPendingId = 5;
        players.Keep();
    }
    Files::Write(own + "account.json", "{");
    Files::Write(own + "possessions.json", "{}");
    Files::Write(own + "possessions.copy", "");
    {
        Players players(folder);
        Player* player = players.FindByAppToken("secret");
        ASSERT_TRUE(player);
        EXPECT_EQ(GemsOf(*player), 7) << "From the last journal";
    }
    // What nobody can save costs no more than itself, if it can be done without.
    Files::Delete(folder + "/last_journal");
    for (const char* damaged : {"trainings.json", "trainings.copy", "calls.json", "calls.copy"})
        Files::Write(own + damaged, "[");
    for (int start = 0; start < 2; ++start) {
        Players players(folder);
        Player* player = players.FindByAppToken("secret");
        ASSERT_TRUE(player);
        EXPECT_TRUE(player->Get<CallHistory>().answeredCalls.IsEmpty());
        EXPECT_FALSE(player->Get<Trainings>().trainingRun.IsOpen());
        EXPECT_TRUE(player->Get<Trainings>().isRunLost);
    }
    EXPECT_EQ(Files::Read(own + "trainings.json.damaged"), "[");
}

// They had a journal each.
TEST(SandboxPlayers, FinishWhatAnOlderServerHadBegun) {
    OwnFolders folders;
    const std::string folder = folders.Path("players"), own = folder + "/100001/";
    Files::Write(own + "possessions.json", R"({"points":[{"mPointId":1,"value":7}]})");
    Files::Write(own + "profile.json", R"({"user":{"name":"Hana"}})");
    Files::Write(own + "changes.json",
                 R"({"possessions":{"points":[{"mPointId":1,"value":8}]},"profile":{"user":{"name":"Mio"}}})");
    for (int start = 0; start < 2; ++start) {
        Players players(folder);
        const Player* player = players.Find(100001);
        ASSERT_TRUE(player);
        EXPECT_EQ(GemsOf(*player), 8);
        EXPECT_EQ(player->Get<Profile>().user.name, "Mio");
    }
    EXPECT_FALSE(Files::Exists(own + "changes.json"));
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
