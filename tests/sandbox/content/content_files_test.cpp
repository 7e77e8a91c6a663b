#include <gtest/gtest.h>

#include <thread>

#include "framework/addressables/addressable_manager.h"
#include "platform/loop/frame_loop.h"
#include "sandbox/server.h"
#include "tests/support/own_folders.h"

namespace sandbox {
namespace {

using namespace framework;

TEST(ContentFiles, ComeByTheirLabelsAndLeaveWhatTheGameBrought) {
    OwnFolders folders;
    Server server({.dataFolder = folders.Path("server"), .assetBytesPerSecond = 20'000'000});
    auto finish = [](auto task) {
        while (!task.IsDone()) {
            FrameLoop::RunFrame(0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return task.Result();
    };
    EXPECT_EQ(finish(AddressableManager::UpdateCatalogsAsync(server.Address() + "/asset/Android/1.0/catalog_tzlo.bin")),
              OperationResult::Successful);
    int64_t first = finish(AddressableManager::GetDownloadSizeAsync({"PreDownload", "Locale-ja"}));
    EXPECT_GT(first, 3 << 20);
    EXPECT_GT(finish(AddressableManager::GetDownloadSizeAsync({"Remote"})), first);
    EXPECT_GT(finish(AddressableManager::GetDownloadSizeAsync({"Locale-zh-Hant"})), 0);
    EXPECT_EQ(finish(AddressableManager::DownloadDependenciesAsync(List<std::string>{"PreDownload", "Locale-ja"})),
              OperationResult::Successful);
    EXPECT_EQ(finish(AddressableManager::GetDownloadSizeAsync({"PreDownload", "Locale-ja"})), 0);
    EXPECT_TRUE(Assets::Locators().First()->Locate("ValueAssets/UIColor.asset"));
    Assets::RemoveLocators();
}

}  // namespace
}  // namespace sandbox
