#include <gtest/gtest.h>

#include "framework/addressables/addressable_manager.h"
#include "sandbox/server.h"
#include "tests/support/finish.h"
#include "tests/support/own_folders.h"

namespace sandbox {
namespace {

using namespace framework;

TEST(ContentFiles, ComeByTheirLabelsAndLeaveWhatTheGameBrought) {
    OwnFolders folders;
    Server server({.dataFolder = folders.Path("server"), .assetBytesPerSecond = 20'000'000});
    EXPECT_EQ(Finish(AddressableManager::UpdateCatalogsAsync(server.Address() + "/asset/Android/1.0/catalog_tzlo.bin")),
              OperationResult::Successful);
    int64_t first = Finish(AddressableManager::GetDownloadSizeAsync({"PreDownload", "Locale-ja"}));
    EXPECT_GT(first, 3 << 20);
    EXPECT_GT(Finish(AddressableManager::GetDownloadSizeAsync({"Remote"})), first);
    EXPECT_GT(Finish(AddressableManager::GetDownloadSizeAsync({"Locale-zh-Hant"})), 0);
    EXPECT_EQ(Finish(AddressableManager::DownloadDependenciesAsync(List<std::string>{"PreDownload", "Locale-ja"})),
              OperationResult::Successful);
    EXPECT_EQ(Finish(AddressableManager::GetDownloadSizeAsync({"PreDownload", "Locale-ja"})), 0);
    EXPECT_TRUE(Assets::Locators().First()->Locate("ValueAssets/UIColor.asset"));
    Assets::RemoveLocators();
}

}  // namespace
}  // namespace sandbox
