/*
 * Saves records to real files and reads them back after a restart, which is simulated by releasing
 * the manager and setting it up again. Options stands for the ordinary save, which may be lost and
 * begins anew, Account for the one that must never be silently replaced. Further records are kept
 * by their type. The later tests damage the files, block the folder and kill the process during a
 * save.
 */
#include "framework/local_data/local_save_manager.h"

#include <gmock/gmock.h>

#include "platform/device/files.h"
#include "tests/support/kill_during.h"
#include "tests/support/own_folders.h"

namespace framework {

struct Options {
    // Not zero, so a fresh record can be told from one that was read.
    int64_t volume = 5;
    std::string name;
};
RECORD(Options, volume, name)

struct Account {
    std::string token;
};
RECORD(Account, token)

struct SeenTips {
    List<int64_t> ids = List<int64_t>::Empty();
};
RECORD(SeenTips, ids)

namespace {

using Saves = LocalSaveManager<Options, Account>;

class LocalSaveManagerTest : public testing::Test {
protected:
    LocalSaveManagerTest() { Restart(); }
    ~LocalSaveManagerTest() override { Saves::ReleaseInstance(); }

    // Only the files outlive this call. Another key than the default makes the files of the run
    // before unreadable.
    static void Restart(FileKey key = {std::string(32, 'k'), std::string(16, 'i')}) {
        Saves::ReleaseInstance();
        Saves::Instance().SetSettingData({"saveData", "account", "", key, key});
    }
    static std::string PathOf(std::string_view name) {
        return IO::AppendPersistentPath(IO::CreateHashFileNamePath("", name));
    }
    static int32_t FileCount() { return Files::FileNames(Files::PersistentFolder()).Count(); }

    // As a member it is there before the constructor calls Restart, and it outlives the release of
    // the manager in the destructor.
    OwnFolders folders;
};

TEST(IOTest, NamesAreHashed) {
    EXPECT_EQ(IO::CreateHashFileName("MasterData"), "0f9631400e81bc8c");
    EXPECT_EQ(IO::CreateHashFileNamePath("", "MasterData"), "0f9631400e81bc8c");
    EXPECT_EQ(IO::CreateHashFileNamePath("Data", "MasterData"), "Data/0f9631400e81bc8c");
}

TEST_F(LocalSaveManagerTest, RecordsComeBackAfterARestart) {
    EXPECT_EQ(Saves::SaveData().volume, 5);
    EXPECT_EQ(Saves::ImmutableData().token, "");
    EXPECT_EQ(FileCount(), 0) << "Reading writes nothing";

    // SaveData gives a reference to the record in memory. The change reaches the disk with Save.
    Saves::SaveData().volume = 9;
    Saves::Instance().Save();
    Saves::Instance().SaveImmutableData({"abc"});
    Restart();
    EXPECT_EQ(Saves::SaveData().volume, 9);
    EXPECT_EQ(Saves::ImmutableData().token, "abc");

    Saves::Instance().DeleteDataAll();
    EXPECT_EQ(Saves::SaveData().volume, 5);
    Restart();
    EXPECT_EQ(Saves::SaveData().volume, 5);
    // DeleteDataAll resets the ordinary data in memory and on disk but spares the account.
    EXPECT_EQ(Saves::ImmutableData().token, "abc");
}

TEST_F(LocalSaveManagerTest, KeepsFurtherRecordsByType) {
    Saves::Instance().LoadData<SeenTips>().ids.Add(3);
    EXPECT_EQ(FileCount(), 0);
    // Saves the very record that the manager handed out. The next line replaces it, so 4 and 5
    // come back and not the 3.
    Saves::Instance().SaveData(Saves::Instance().LoadData<SeenTips>());
    Saves::Instance().SaveData(SeenTips{{4, 5}});
    // Saved by its type, this is an ordinary record apart from the immutable account, so
    // DeleteDataAll removes it below.
    Saves::Instance().SaveData(Account{"other"});
    Restart();
    EXPECT_THAT(Saves::Instance().LoadData<SeenTips>().ids, testing::ElementsAre(4, 5));

    Saves::Instance().DeleteData<SeenTips>();
    EXPECT_TRUE(Saves::Instance().LoadData<SeenTips>().ids.IsEmpty());
    Restart();
    Saves::Instance().DeleteDataAll();
    EXPECT_EQ(FileCount(), 0) << "The list of types finds the files that this run never used";
}

TEST_F(LocalSaveManagerTest, WhatCantBeReadBeginsAnewButNeverTheAccount) {
    struct Case {
        const char* name;
        // A plain function pointer, so the lambdas can't capture anything. Restart and PathOf are
        // static for them.
        void (*damage)();
    };
    const Case cases[] = {
        {"another key", [] { Restart({std::string(32, 'x'), std::string(16, 'i')}); }},
        {"cut short",
         [] {
             for (const char* name : {"saveData", "account"}) {
                 // 21 bytes are less than the texts saved below, so both files really lose a part.
                 Files::Write(PathOf(name), Files::Read(PathOf(name)).substr(0, 21));
             }
             Restart();
         }},
        {"empty",
         [] {
             for (const char* name : {"saveData", "account"}) Files::Write(PathOf(name), "");
             Restart();
         }},
    };
    for (const Case& damaged : cases) {
        SCOPED_TRACE(damaged.name);
        Restart();
        Saves::SaveData().name = "a name that fills more than a block";
        Saves::Instance().Save();
        Saves::Instance().SaveImmutableData({"a token that fills more than a block"});
        // Damaged as well, so that no readable copy can stand in for the account.
        Files::Write(PathOf("accountCopy"), "damaged");
        damaged.damage();

        std::string stored = Files::Read(PathOf("account"));
        EXPECT_EQ(Saves::SaveData().name, "");
        EXPECT_THROW(Saves::ImmutableData(), FormatError);
        // The second try must fail like the first. An empty account after one failure could be
        // saved over the real one.
        EXPECT_THROW(Saves::ImmutableData(), FormatError);
        // A failed read must leave the file as it is, even though it can't be read now.
        EXPECT_EQ(Files::Read(PathOf("account")), stored);
    }
}

TEST_F(LocalSaveManagerTest, ASaveThatFailsIsNoFailureOfTheGame) {
    // There is a file in place of the folder for saves, so nothing can be written.
    Files::DeleteFolder(Files::PersistentFolder());
    Files::Write(Files::PersistentFolder(), "");
    Saves::SaveData().volume = 7;
    EXPECT_NO_THROW(Saves::Instance().Save());
    EXPECT_EQ(Saves::SaveData().volume, 7);
    // An account that can't be saved must not be used, because the next start wouldn't find it.
    EXPECT_THROW(Saves::Instance().SaveImmutableData({"abc"}), Error);
    // The failed save must not leave its token in memory either.
    EXPECT_EQ(Saves::ImmutableData().token, "");
}

TEST_F(LocalSaveManagerTest, SurvivesAKillAtAnyMoment) {
    // Puts a whole record on the disk before the first kill. Like the later ones, it has the
    // length of its name as its volume.
    Saves::SaveData() = {1, "a"};
    Saves::Instance().Save();
    for (int round = 0; round < 40; ++round) {
        size_t length = 1;
        ASSERT_TRUE(KillDuring(
            [&] {
                // The lengths jump about, 7, 49, 343, 2401, 16807 and then 117649 - 100003 =
                // 17646, so a mix of two saves would give a volume that doesn't fit the name.
                length = length * 7 % 100'003;
                Saves::SaveData() = {static_cast<int64_t>(length), std::string(length, 'a')};
                Saves::Instance().Save();
            },
            200 + round * 137));
        // Reads the file directly, because the record in memory says nothing about what reached
        // the disk.
        auto saved = IO::ReadEncrypt<Options>(PathOf("saveData"), Saves::Setting().saveKey);
        EXPECT_EQ(saved.name.size(), static_cast<size_t>(saved.volume));
    }
}

}  // namespace
}  // namespace framework
