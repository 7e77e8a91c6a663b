#include "platform/device/folder_lock.h"

#include <gtest/gtest.h>

#include <thread>

#include "tests/support/own_folders.h"

using namespace platform;

TEST(FolderLockTest, KeepsAFolderForOneAtATime) {
    OwnFolders folders;
    std::string folder = folders.Path("saves");
    {
        FolderLock first(folder);
        EXPECT_THROW(FolderLock second(folder), Error);
    }
    // If another game is just ending, the lock waits for it.
    auto ending = std::make_optional<FolderLock>(folder);
    std::thread end([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(200));
        ending.reset();
    });
    FolderLock next(folder);
    end.join();

    Files::CreateFolder(folders.Path("damaged/.lock"));
    FolderLock damaged(folders.Path("damaged"));
    EXPECT_THROW(FolderLock second(folders.Path("damaged")), Error);
}
