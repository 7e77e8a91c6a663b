#include "sandbox/player.h"

#include <gmock/gmock.h>

#include <sys/resource.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <fstream>
#include <random>

#include "platform/device/files.h"
#include "sandbox/call_history.h"
#include "sandbox/clubs.h"
#include "sandbox/community.h"
#include "sandbox/players.h"
#include "sandbox/storage/folder.h"
#include "sandbox/storage/register.h"
#include "sandbox/training/run.h"
#include "tests/sandbox/bad_block.h"
#include "tests/support/kill_during.h"
#include "tests/support/own_folders.h"

using namespace sandbox;
using platform::Database;
using platform::Files;

namespace {

constexpr size_t PageSize = 4096;

int64_t GemsOf(const Player& player) {
    return player.Get<Possessions>().points[0].value;
}

void CopyFolder(const std::string& from, const std::string& to) {
    Files::DeleteFolder(to);
    std::filesystem::copy(from, to, std::filesystem::copy_options::recursive);
}

// Creates this number of players and a copy of them. After that, all get a name and seven gems, one player leaves, and
// another one joins.
void MakeTown(const std::string& folder, int32_t count) {
    Players players(folder);
    for (int32_t i = 0; i < count; ++i) players.Create().Edit<Profile>().user.name = "Somebody";
    players.Keep();
    players.Copy();
    for (const Player* player : players.All()) {
        players.Find(player->Id())->Edit<Profile>().user.name = "Hana";
        players.Find(player->Id())->Edit<Possessions>().points[0].value = 7;
    }
    players.Delete(*players.Find(100002));
    players.Create().Edit<Profile>().user.name = "Hana";
    players.Keep();
}

}  // namespace

// Earlier versions have stored such names.
TEST(SandboxPlayers, GetANameThatCanBeRead) {
    auto nameOf = [](const std::string& stored) {
        auto profile = ProfilePart.read(R"({"user":{"friendCode":"123","name":")" + stored + "\"}}", "");
        return std::any_cast<const Profile&>(profile).user.name;
    };
    EXPECT_EQ(nameOf("\u3164"), "123");
    EXPECT_EQ(nameOf("\u202EHana"), "Hana");
}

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
    // The id of a player who has left isn't used again.
    players.Delete(*players.Find(100002));
    players.Keep();
    EXPECT_EQ(players.Create().Id(), 100003);
}

TEST(SandboxPlayers, ChangeNothingOnAFullDisk) {
    OwnFolders folders;
    const std::string folder = folders.Path("players");
    Players players(folder);
    Player& player = players.Create();
    player.Edit<Possessions>().points[0].value = 7;
    players.Keep();

    const auto before = std::signal(SIGXFSZ, SIG_IGN);
    rlimit limit;
    getrlimit(RLIMIT_FSIZE, &limit);
    const rlimit full{4'000'000, limit.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    for (int32_t i = 0; i < 3; ++i) {
        player.Edit<Possessions>().points[0].value = 8;
        player.Edit<Profile>().introduction = std::string(5'000'000, 'a');
        players.Create();
        EXPECT_THROW(players.Keep(), platform::Error);
        players.Undo();
        EXPECT_EQ(GemsOf(player), 7);
        EXPECT_EQ(players.All().Count(), 1);
    }
    // If there isn't enough space for a new copy, the old one stays.
    const rlimit none{0, limit.rlim_max};
    setrlimit(RLIMIT_FSIZE, &none);
    players.Copy();
    setrlimit(RLIMIT_FSIZE, &limit);
    std::signal(SIGXFSZ, before);

    CopyFolder(folder, folders.Path("killed"));
    EXPECT_EQ(GemsOf(*Players(folders.Path("killed")).Find(player.Id())), 7);
    player.Edit<Possessions>().points[0].value = 9;
    players.Keep();
    CopyFolder(folder, folders.Path("killed"));
    EXPECT_EQ(GemsOf(*Players(folders.Path("killed")).Find(player.Id())), 9);
}

TEST(SandboxPlayers, LoseNothingThatCanStillBeRead) {
    OwnFolders folders;
    const std::string whole = folders.Path("whole"), folder = folders.Path("players"), file = folder + "/players.db";
    constexpr int32_t Count = 40;
    MakeTown(whole, Count);
    const std::string bytes = Files::Read(whole + "/players.db");
    const size_t pages = bytes.size() / PageSize;
    std::mt19937 random(static_cast<uint32_t>(testing::UnitTest::GetInstance()->random_seed()));
    for (int32_t round = 0; round < 10; ++round) {
        SCOPED_TRACE(round);
        Files::DeleteFolder(folder + ".damaged");
        CopyFolder(whole, folder);
        std::string damaged = bytes;
        // The first pages aren't damaged, because they are needed to find the others.
        for (int32_t i = 0; i < 5; ++i)
            damaged.replace((pages / 2 + random() % (pages / 2)) * PageSize, PageSize, PageSize,
                            static_cast<char>(random()));
        Files::Write(file, damaged);
        Players players(folder);
        int32_t renamed = 0, rich = 0;
        for (const Player* player : players.All()) {
            renamed += player->Get<Profile>().user.name == "Hana";
            rich += GemsOf(*player) == 7;
        }
        EXPECT_GE(players.All().Count(), Count - 1);
        EXPECT_FALSE(players.Find(100002));
        EXPECT_GT(renamed, Count * 3 / 4);
        EXPECT_GT(rich, Count * 3 / 4);
        EXPECT_EQ(Files::Read(folder + ".damaged/players.db"), damaged);
    }
}

// In a damaged tree SQLite finds rows out of order, so nobody may rely on it.
TEST(SandboxPlayers, AreAllThereWhicheverBitOfTheirRootIsWrong) {
    OwnFolders folders;
    const std::string whole = folders.Path("whole"), folder = folders.Path("players"), file = folder + "/players.db";
    constexpr int32_t Count = 10;
    MakeTown(whole, Count);
    const std::string bytes = Files::Read(whole + "/players.db");
    // The second page is the root. At its end are the numbers of its first rows.
    for (size_t bit = 5; bit < 16 * 8; bit += 8) {
        SCOPED_TRACE(bit);
        CopyFolder(whole, folder);
        std::string damaged = bytes;
        damaged[2 * PageSize - 16 + bit / 8] ^= static_cast<char>(1 << bit % 8);
        Files::Write(file, damaged, false);
        EXPECT_EQ(Players(folder).All().Count(), Count);
    }
}

TEST(SandboxPlayers, AreAllThereWithoutTheirFirstPage) {
    OwnFolders folders;
    const std::string whole = folders.Path("whole"), folder = folders.Path("players"), file = folder + "/players.db";
    MakeTown(whole, 3);
    {
        Players players(whole);
        players.Find(100001)->Edit<Possessions>().points[0].value = 8;
        players.Keep();
        // As a killed server leaves it: the latest change is only in the log.
        CopyFolder(whole, folder);
    }
    Files::Write(file, std::string(PageSize, 'x') + Files::Read(file).substr(PageSize));
    Players players(folder);
    EXPECT_EQ(GemsOf(*players.Find(100001)), 8);
    EXPECT_EQ(GemsOf(*players.Find(100003)), 7);
}

// SQLite still reads such a file, but doesn't write it.
TEST(SandboxPlayers, CanBeKeptIfTheirFileClaimsALaterVersion) {
    OwnFolders folders;
    const std::string folder = folders.Path("players"), file = folder + "/players.db";
    MakeTown(folder, 2);
    constexpr size_t WriteVersion = 18;
    Files::Write(file, Files::Read(file).replace(WriteVersion, 1, "\x12"));
    Players players(folder);
    EXPECT_EQ(GemsOf(*players.Find(100001)), 7);
    players.Create();
    EXPECT_NO_THROW(players.Keep());
}

TEST(SandboxPlayers, AreAllThereIfABlockCantBeRead) {
    OwnFolders folders;
    const std::string whole = folders.Path("whole"), killed = folders.Path("killed"), folder = folders.Path("players");
    MakeTown(whole, 10);
    {
        Players players(whole);
        players.Find(100001)->Edit<Possessions>().points[0].value = 8;
        players.Keep();
        CopyFolder(whole, killed);
    }
    struct Case {
        const char* file;
        size_t block;
        int64_t gems;
    };
    const size_t middle = Files::Read(killed + "/players.db").size() / BadBlock::Size / 2;
    for (const Case& each : {Case{"/players.db", 0, 8}, {"/players.db", middle, 8}, {"/players.db-wal", 0, 7}}) {
        SCOPED_TRACE(each.file + (" " + std::to_string(each.block)));
        Files::DeleteFolder(folder + ".damaged");
        CopyFolder(killed, folder);
        BadBlock bad(folder + each.file, each.block);
        EXPECT_NO_THROW({
            Players players(folder);
            EXPECT_EQ(players.All().Count(), 10);
            EXPECT_EQ(GemsOf(*players.Find(100001)), each.gems);
        });
        EXPECT_TRUE(Files::FolderExists(folder + ".damaged"));
    }
}

// SQLite still has the good page in memory. Of a larger file it would check that one, and then copy the damaged one.
TEST(SandboxPlayers, KeepTheirLastCopyIfTheirFileIsDamagedWhileItIsOpen) {
    OwnFolders folders;
    const std::string folder = folders.Path("players"), file = folder + "/players.db";
    MakeTown(folder, 2);
    const std::string copy = Files::Read(folder + "/players.copy.db");
    Players players(folder);
    std::fstream(file).seekp(static_cast<std::streamoff>(Files::Read(file).find("Hana"))).put('L');
    players.Copy();
    EXPECT_TRUE(Files::Read(folder + "/players.copy.db") == copy);
}

TEST(SandboxPlayers, AreReadFromWhatIsLeftOfShortenedFiles) {
    OwnFolders folders;
    const std::string folder = folders.Path("players");
    MakeTown(folder, 10);
    for (const char* name : {"/players.db", "/players.copy.db"}) {
        const std::string bytes = Files::Read(folder + name);
        Files::Write(folder + name, bytes.substr(0, bytes.size() / 2));
    }
    Players players(folder);
    ASSERT_TRUE(players.Find(100001));
    EXPECT_EQ(players.Find(100001)->Get<Profile>().user.name, "Hana");
}

TEST(SandboxPlayers, StartWithAFolderInThePlaceOfAnyFile) {
    OwnFolders folders;
    const std::string whole = folders.Path("whole"), folder = folders.Path("players");
    MakeTown(whole, 3);
    for (const char* name : {"/players.db", "/players.db-wal", "/players.copy.db", "/players.copy.db-wal", ""}) {
        SCOPED_TRACE(name);
        Files::DeleteFolder(folder + ".damaged");
        CopyFolder(whole, folder);
        const bool isFile = *name == 0;
        const bool isLost = isFile || name == std::string("/players.db");
        Files::DeleteFolder(folder + name);
        Files::Write(folder + name + (isFile ? "" : "/somebody's"), "");
        {
            Players players(folder);
            EXPECT_EQ(players.All().Count(), isFile ? 0 : 3 - isLost);
            players.Copy();
        }
        EXPECT_TRUE(Files::Exists(folder + "/players.copy.db"));
        EXPECT_TRUE(Files::Exists(folder + ".damaged" + (isFile ? "" : "/somebody's")));
    }
}

TEST(SandboxPlayers, LeaveOtherProgramsTheirFolders) {
    OwnFolders folders;
    const std::string folder = folders.Path("players");
    MakeTown(folder, 2);
    for (const char* ending : {".new", ".damaged"}) Files::Write(folder + ending + "/players.txt", "theirs");
    std::filesystem::create_directory_symlink(folder + ".new", folder + ".new2");
    const std::string damaged(3 * PageSize, 'x');
    for (int32_t round = 0; round < 2; ++round) {
        Files::Write(folder + "/players.db", damaged);
        Players players(folder);
        EXPECT_EQ(players.All().Count(), 1);
        players.Copy();
    }
    for (const char* ending : {".new", ".new2", ".damaged"})
        EXPECT_EQ(Files::Read(folder + ending + "/players.txt"), "theirs");
    for (const char* ending : {".damaged2", ".damaged3"})
        EXPECT_TRUE(Files::Read(folder + ending + "/players.db") == damaged);
}

TEST(SandboxPlayers, AreAsTheCopyHasThemIfNothingCanBeRead) {
    OwnFolders folders;
    const std::string whole = folders.Path("whole"), folder = folders.Path("players"), file = folder + "/players.db";
    MakeTown(whole, 3);
    const std::string bytes = Files::Read(whole + "/players.db");
    for (const auto& damaged :
         {std::string(), std::string(bytes.size(), 'x'), std::string(2 * PageSize, 'x') + bytes.substr(2 * PageSize)}) {
        CopyFolder(whole, folder);
        Files::Write(file, damaged);
        if (damaged.empty()) Files::Delete(file);
        for (int start = 0; start < 2; ++start) {
            Players players(folder);
            EXPECT_EQ(players.All().Count(), 2);
            EXPECT_FALSE(players.Find(100002));
            EXPECT_EQ(players.Find(100001)->Get<Profile>().user.name, "Somebody");
            // The copy may be older than the newest players, so some ids are skipped.
            EXPECT_EQ(players.Create().Id(), 101'004);
        }
    }
    // If only the copy is damaged, nothing is lost.
    CopyFolder(whole, folder);
    Files::Write(folder + "/players.copy.db", "x");
    EXPECT_EQ(GemsOf(*Players(folder).Find(100001)), 7);
}

TEST(SandboxPlayers, BeginAnewWithWhatIsLostForGood) {
    OwnFolders folders;
    const std::string folder = folders.Path("players");
    MakeTown(folder, 3);
    for (const char* file : {"/players.db", "/players.copy.db"}) {
        Database database(folder + file);
        database.Run("UPDATE parts SET json = '{}' WHERE owner = 100001 AND name IN ('trainings', 'possessions')");
        database.Run("UPDATE parts SET json = '{}' WHERE owner = 100003 AND name = 'account'");
    }
    for (int start = 0; start < 2; ++start) {
        Players players(folder);
        const Player& player = *players.Find(100001);
        EXPECT_EQ(player.Get<Profile>().user.name, "Hana");
        EXPECT_EQ(GemsOf(player), 3000);
        EXPECT_TRUE(player.Get<Trainings>().isRunLost);
        EXPECT_FALSE(players.Find(100003));
        EXPECT_TRUE(players.Find(100004));
    }
}

// Clubs, their league and their chats refer to each other, so all of them are restored from the same copy.
TEST(SandboxPlayers, KnowClubsFromOneSource) {
    OwnFolders folders;
    const std::string folder = folders.Path("players");
    MakeTown(folder, 2);
    {
        Players players(folder);
        players.TheWorld().Edit<Clubs>().clubs.Clear();
        players.Keep();
    }
    Database(folder + "/players.db").Run("UPDATE parts SET json = '{}' WHERE name = 'league'");
    EXPECT_EQ(Players(folder).TheWorld().Get<Clubs>().clubs.Count(), 24);
}

// If the program has too many open files, the players can't be read, but they aren't damaged.
TEST(SandboxPlayers, AreNotRepairedWhileTheirFileCantBeOpened) {
    OwnFolders folders;
    const std::string folder = folders.Path("players");
    MakeTown(folder, 2);
    rlimit limit;
    getrlimit(RLIMIT_NOFILE, &limit);
    const int next = dup(0);
    close(next);
    for (rlim_t room : {0, 1, 2}) {
        const rlimit few{static_cast<rlim_t>(next) + room, limit.rlim_max};
        setrlimit(RLIMIT_NOFILE, &few);
        EXPECT_THROW(Players{folder}, platform::Error) << room;
        setrlimit(RLIMIT_NOFILE, &limit);
    }
    EXPECT_EQ(GemsOf(*Players(folder).Find(100001)), 7);
    EXPECT_FALSE(Files::FolderExists(folder + ".damaged"));
}

TEST(SandboxPlayers, AreNotRepairedWhileTheirFolderCantBeWritten) {
    OwnFolders folders;
    const std::string folder = folders.Path("players");
    MakeTown(folder, 2);
    // Nothing can stop root from writing, so the test is somebody else meanwhile.
    constexpr uid_t Nobody = 65534;
    const uid_t before = geteuid();
    if (before == 0) {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folders.Path("")))
            ASSERT_EQ(chown(entry.path().c_str(), Nobody, getegid()), 0);
        ASSERT_EQ(chown(folders.Path("").c_str(), Nobody, getegid()), 0);
        ASSERT_EQ(seteuid(Nobody), 0);
    }
    std::filesystem::permissions(folder, std::filesystem::perms(0500));
    EXPECT_THROW(OpenStore(folder), platform::Error);
    std::filesystem::permissions(folder, std::filesystem::perms(0700));
    ASSERT_EQ(seteuid(before), 0);
    EXPECT_FALSE(Files::FolderExists(folder + ".damaged"));
    EXPECT_EQ(GemsOf(*Players(folder).Find(100001)), 7);
}

// Before there was a database, each part had two files, and a journal contained the latest changes.
TEST(SandboxPlayers, ComeFromTheirOldFoldersWhereverThatIsBrokenOff) {
    OwnFolders folders;
    const std::string made = folders.Path("made"), old = folders.Path("old"), folder = folders.Path("players");
    MakeTown(made, 5);
    Database(made + "/players.db").Run("SELECT owner, name, json FROM parts", {}, [&](const Database::Row& row) {
        const std::string owner = row.Number(0) == 0 ? "world" : std::to_string(row.Number(0));
        const std::string part = old + "/" + owner + "/" + std::string(row.Text(1));
        for (const char* ending : {".json", ".copy"}) Files::Write(part + ending, row.Text(2), false);
    });
    const std::string gems = R"({"points":[{"mPointId":1,"value":8}]})";
    Files::Write(old + "/journal", "\n{\"parts\":{\"100001\":{\"possessions\":" + gems +
                                       "}},\"deletedPlayers\":[100005]}\n{\"parts\":{\"100003\":{\"posse");
    Files::Write(old + "/last_journal", "\n{\"parts\":{\"100003\":{\"possessions\":" + gems + "}}}");
    Files::Write(old + "/100001/possessions.json", "");
    Files::Write(old + "/100003/possessions.json", "{}");
    Files::Write(old + "/100003/possessions.copy", "");
    Files::Write(old + "/100004/profile.json", "{");
    for (int32_t moment = 0; moment < 12; ++moment) {
        SCOPED_TRACE(moment);
        Files::DeleteFolder(folder);
        Files::DeleteFolder(folder + ".old");
        CopyFolder(old, folder);
        EXPECT_TRUE(KillDuring([&] { Players{folder}; }, moment * 20'000));
        for (int start = 0; start < 2; ++start) {
            Players players(folder);
            EXPECT_EQ(players.All().Count(), 4);
            EXPECT_EQ(GemsOf(*players.Find(100001)), 8);
            EXPECT_EQ(GemsOf(*players.Find(100003)), 8);
            EXPECT_EQ(players.Find(100004)->Get<Profile>().user.name, "Hana");
            EXPECT_EQ(players.Create().Id(), 100'007);
        }
        EXPECT_EQ(Files::Read(folder + ".old/last_journal"), Files::Read(old + "/last_journal"));
    }
}
