#include "sandbox/content/content_files.h"

#include <gtest/gtest.h>

#include <thread>

#include "framework/addressables/addressable_manager.h"
#include "platform/loop/frame_loop.h"
#include "tests/support/own_folders.h"

// The server's own macros must not reach the platform's headers.
#include <httplib.h>

namespace sandbox {
namespace {

using namespace framework;

TEST(ContentFiles, AreServedFromAnyAddressAndLoadOnceFetched) {
    OwnFolders folders;
    BuildContent(folders.Path("content"));
    httplib::Server server;
    server.set_mount_point("/asset/Android/1.0.0", folders.Path("content"));
    int port = server.bind_to_any_port("127.0.0.1");
    std::thread thread([&] { server.listen_after_bind(); });
    auto finish = [](auto task) {
        while (!task.IsDone()) {
            FrameLoop::RunFrame(0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return task.Result();
    };

    std::string url = "http://127.0.0.1:" + std::to_string(port) + "/asset/Android/1.0.0/catalog_tzlo.bin";
    EXPECT_EQ(finish(AddressableManager::UpdateCatalogsAsync(url)), OperationResult::Successful);
    EXPECT_GT(finish(AddressableManager::GetDownloadSizeAsync({"PreDownload", "Locale-ja"})), 1 << 20);
    EXPECT_GT(finish(AddressableManager::GetDownloadSizeAsync({"Remote", "Locale-en"})), 1 << 20);
    EXPECT_EQ(finish(AddressableManager::DownloadDependenciesAsync({"PreDownload"})), OperationResult::Successful);
    EXPECT_EQ(finish(AddressableManager::GetDownloadSizeAsync({"PreDownload"})), 0);
    // What came with the application is still known.
    EXPECT_TRUE(Assets::Locators().First()->Locate("ValueAssets/UIColor.asset"));

    Assets::RemoveLocators();
    server.stop();
    thread.join();
}

}  // namespace
}  // namespace sandbox
