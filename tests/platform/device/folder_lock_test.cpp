#include "platform/device/folder_lock.h"

#include <gtest/gtest.h>

#include "tests/support/own_folders.h"

using namespace platform;

TEST(FolderLockTest, KeepsAFolderForOneAtATime) {
    OwnFolders folders;
    std::string folder = folders.Path("saves");
    {
        FolderLock first(folder);
        EXPECT_THROW(FolderLock second(folder), Error);
    }
    FolderLock next(folder);
}
