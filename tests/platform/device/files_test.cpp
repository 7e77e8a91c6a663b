#include "platform/device/files.h"
#include "platform/device/disk.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/stat.h>

#include <random>
#include <thread>

#include "platform/device/preferences.h"
#include "tests/support/kill_during.h"
#include "tests/support/own_folders.h"

using namespace platform;

namespace {

mode_t ModeOf(const std::string& path) {
    struct stat status;
    return stat(path.c_str(), &status) == 0 ? status.st_mode & 0777 : 0;
}

}  // namespace

TEST(Files, ReplacesWholeFilesAndMakesTheirFolders) {
    OwnFolders folders;
    std::string path = Files::Join(Files::PersistentFolder(), "a/b/save");
    Files::Write(path, "a longer text");
    Files::Write(path, std::string_view("no\0t", 4));
    EXPECT_EQ(Files::Read(path), std::string("no\0t", 4));
    EXPECT_EQ(Files::FileNames(Files::Join(Files::PersistentFolder(), "a/b")), List<std::string>{"save"});
    EXPECT_EQ(ModeOf(path), 0600u);
    EXPECT_EQ(ModeOf(Files::Join(Files::PersistentFolder(), "a")), 0700u);
    EXPECT_EQ(ModeOf(Files::PersistentFolder()), 0700u);

    Files::Write(path, "\xEF\xBB\xBFtext");
    EXPECT_EQ(Files::ReadText(path), "text");

    Files::SetReadOnly(path, true);
    EXPECT_THROW(Files::Write(path, "new"), Error);
    EXPECT_EQ(Files::ReadText(path), "text");
    Files::Delete(path);
    Files::Delete(path);
    EXPECT_FALSE(Files::Exists(path));
    try {
        Files::Read(path);
        FAIL();
    } catch (const FileNotFoundError& error) {
        EXPECT_EQ(error.Path(), path);
    }
}

TEST(Files, OnlyUsedFoldersAreMade) {
    OwnFolders folders;
    Files::SetFolders(folders.Path("one"), "/proc/nowhere");
    EXPECT_EQ(Files::PersistentFolder(), folders.Path("one"));
    EXPECT_TRUE(Files::FolderExists(folders.Path("one")));
    EXPECT_THROW(Files::TemporaryFolder(), Error);
}

TEST(Files, KeepsTimes) {
    OwnFolders folders;
    std::string path = folders.Path("file");
    Files::Write(path, "text");
    for (DateTime time :
         {DateTime(1970, 1, 1), DateTime(1969, 12, 31, 23, 59, 59, 1), DateTime(DateTime::Now().Ticks() + 7)}) {
        Files::SetLastWrite(path, time);
        EXPECT_EQ(Files::LastWrite(path), time) << time.Ticks();
    }
    // Some systems don't record when a file is read. Here the old time simulates that.
    timespec old[2] = {{1000, 0}, {0, UTIME_OMIT}};
    utimensat(AT_FDCWD, path.c_str(), old, 0);
    DateTime written = Files::LastWrite(path);
    Files::Read(path);
    EXPECT_GT(Files::LastAccess(path), DateTime::Now().AddMinutes(-1));
    EXPECT_EQ(Files::LastWrite(path), written);
}

TEST(Files, DeletingAFolderFollowsNoLink) {
    OwnFolders folders;
    Files::Write(folders.Path("outside/kept"), "text");
    Files::Write(folders.Path("cache/pack/file"), "text");
    ASSERT_EQ(symlink(folders.Path("outside").c_str(), folders.Path("cache/link").c_str()), 0);
    EXPECT_EQ(Files::FolderNames(folders.Path("cache")), List<std::string>{"pack"});
    Files::DeleteFolder(folders.Path("cache"));
    Files::DeleteFolder(folders.Path("cache"));
    EXPECT_FALSE(Files::FolderExists(folders.Path("cache")));
    EXPECT_TRUE(Files::Exists(folders.Path("outside/kept")));
}

TEST(Files, JoinsPaths) {
    EXPECT_EQ(Files::Join("/data", "a"), "/data/a");
    EXPECT_EQ(Files::Join("/data/", "a"), "/data/a");
    EXPECT_EQ(Files::Join("/data", "/etc"), "/etc");
    EXPECT_EQ(Files::Join("", "a"), "a");

    EXPECT_EQ(Files::JoinUntrusted("/data", "//banner/./a%20b...png"), "/data/banner/a%20b...png");
    for (std::string_view path : {"..", "a/../../b", "%2e%2E/b", "a%2fb", "a\\b", "a%5Cb", "a\nb", "a%00"}) {
        EXPECT_THROW(Files::JoinUntrusted("/data", path), ArgumentError) << path;
    }
}

TEST(Files, WritersTakeTurnsAndReadersSeeWholeFiles) {
    OwnFolders folders;
    std::string path = folders.Path("shared");
    Files::Write(path, std::string(200'000, 'a'));
    std::atomic<int> broken = 0;
    std::vector<std::thread> threads;
    for (char letter : {'b', 'c', 'd'}) {
        threads.emplace_back([&, letter] {
            for (int i = 0; i < 20; ++i) {
                Files::Write(path, std::string(200'000, letter));
                std::string content = Files::Read(path);
                broken += content != std::string(200'000, content[0]);
            }
        });
    }
    for (std::thread& thread : threads) thread.join();
    EXPECT_EQ(broken, 0);
    EXPECT_EQ(Files::FileNames(folders.Path("")), List<std::string>{"shared"});
}

TEST(Files, AKillLeavesTheOldFileOrTheNewOne) {
    OwnFolders folders;
    std::string path = folders.Path("save");
    std::string first(300'000, 'a'), second(500'000, 'b');
    Files::Write(path, first);
    std::mt19937 random(7);
    for (int i = 0; i < 40; ++i) {
        ASSERT_TRUE(KillDuring([&] { Files::Write(path, i % 2 ? first : second); }, random() % 4000));
        std::string found = Files::Read(path);
        ASSERT_TRUE(found == first || found == second) << "after kill " << i << ": " << found.size() << " bytes";
    }
    Files::Write(path, "and can be written again");
    EXPECT_EQ(Files::Read(path), "and can be written again");
}

TEST(Preferences, SurviveAKillOnceFlushed) {
    OwnFolders folders;
    std::string odd = "tab\t line\n back\\slash \\n 日本語";
    Preferences::Set("InstallUuid", "1234");
    Preferences::Set(odd, odd);
    Preferences::Flush();
    for (int i = 0; i < 10; ++i) {
        int count = 0;
        ASSERT_TRUE(KillDuring(
            [&] {
                Preferences::Set("count", std::to_string(++count));
                Preferences::Flush();
            },
            1000 * i));
    }

    std::string persistent = Files::PersistentFolder();
    Files::SetFolders(folders.Path("other"), Files::TemporaryFolder());
    EXPECT_FALSE(Preferences::Has("InstallUuid"));
    Files::SetFolders(persistent, Files::TemporaryFolder());
    EXPECT_EQ(Preferences::Get("InstallUuid"), "1234");
    EXPECT_EQ(Preferences::Get(odd), odd);

    Preferences::DeleteAll();
    EXPECT_EQ(Preferences::Get("InstallUuid", "none"), "none");
}

TEST(Disk, AddsAndReplaces) {
    OwnFolders folders;
    const std::string path = folders.Path("notes/day");
    Disk::Append(path, "one ");
    Disk::Append(path, "two");
    EXPECT_EQ(Files::Read(path), "one two");
    Files::CreateFolder(folders.Path("catalog/in/the/way"));
    EXPECT_THROW(Files::Write(folders.Path("catalog"), "new"), Error);
    Disk::Replace(folders.Path("catalog"), "new");
    EXPECT_EQ(Files::Read(folders.Path("catalog")), "new");
    EXPECT_TRUE(Files::FolderExists(folders.Path("old_catalog/in/the/way")));
}
