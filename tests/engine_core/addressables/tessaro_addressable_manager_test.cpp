#include "engine_core/addressables/tessaro_addressable_manager.h"

#include <gtest/gtest.h>

#include "framework/scene/orn_scene_manager.h"
#include "platform/assets/built_in_content.h"
#include "platform/loop/frame_loop.h"
#include "tests/support/own_folders.h"

namespace engine_core::addressables {
namespace {

TEST(TessaroAddressableManager, LoadsWaitForTheSceneAndCancelledOnesLeaveNoTrace) {
    OwnFolders folders;
    std::string content = BuiltInContent::Folder();
    BuiltInContent::SetFolder(folders.Path(""));
    Files::Write(folders.Path("assets/Here.prefab"), "Here:");
    Files::Write(folders.Path("assets/Scenes/Next.scene"), "Next:");
    TessaroAddressableManager& manager = TessaroAddressableManager::Instance();
    int completed = 0;
    AddressableManager::SetOnOperationComplete([&](int32_t, OperationType, OperationResult) { ++completed; });

    Task<OrnSceneResult> scene = OrnSceneManager<>::LoadSceneAsync("Next");
    ASSERT_TRUE(OrnSceneManager<>::IsAnyLoadingScene());
    Task<Ref<SceneObject>> load = manager.LoadAssetAsync<SceneObject>("Here.prefab");
    EXPECT_EQ(completed, 0);
    while (!load.IsDone()) FrameLoop::RunFrame(0.01);
    EXPECT_TRUE(scene.IsDone());
    EXPECT_EQ(load.Result()->Name(), "Here");

    completed = 0;
    EXPECT_THROW(manager.LoadAssetAsync<SceneObject>("Here.prefab", CancellationToken::Cancelled()).Result(),
                 CancelledError);
    EXPECT_EQ(completed, 0);
    EXPECT_EQ(AddressableManager::LoadingAssetCount(), 0);

    Task<> release = manager.ReleaseAsync(AssetLoaderType::Default);
    while (!release.IsDone()) FrameLoop::RunFrame(0.01);
    AddressableManager::SetOnOperationComplete({});
    World::DestroyScene(true);
    BuiltInContent::SetFolder(content);
}

}  // namespace
}  // namespace engine_core::addressables
