/*
 * Checks that an asset load started while a scene is loading completes only after that scene, and
 * that a load with a cancelled token neither reports a completion nor stays counted as loading.
 * The content folder and the completion callback belong to the whole program, so the test has to
 * put both back at the end.
 */
#include "engine_core/addressables/tessaro_addressable_manager.h"

#include <gtest/gtest.h>

#include "framework/scene/orn_scene_manager.h"
#include "platform/assets/built_in_content.h"
#include "tests/support/finish.h"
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
    EXPECT_EQ(Finish(load)->Name(), "Here");
    EXPECT_TRUE(scene.IsDone());

    // The finished load above may have raised the counter, so it begins again at zero.
    completed = 0;
    EXPECT_THROW(manager.LoadAssetAsync<SceneObject>("Here.prefab", CancellationToken::Cancelled()).Result(),
                 CancelledError);
    EXPECT_EQ(completed, 0);
    EXPECT_EQ(AddressableManager::LoadingAssetCount(), 0);

    Finish(manager.ReleaseAsync(AssetLoaderType::Default));
    // The callback holds a reference to the local counter and must be gone before the test
    // returns.
    AddressableManager::SetOnOperationComplete({});
    World::DestroyScene(true);
    BuiltInContent::SetFolder(content);
}

}  // namespace
}  // namespace engine_core::addressables
