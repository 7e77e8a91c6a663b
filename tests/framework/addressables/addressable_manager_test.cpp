/*
 * Checks how assets are loaded, released and looked up through catalogs, and above all what
 * happens when that fails. A failed load calls the error handler, whose answer decides whether the
 * load is tried again, ends with nothing or throws. The fixture answers from a list that each test
 * fills and writes down each finished operation as a letter, so a test can read the order of
 * attempts.
 */
#include "framework/addressables/addressable_asset_loader.h"

#include <gtest/gtest.h>

#include "platform/assets/built_in_content.h"
#include "platform/data/msgpack.h"
#include "tests/support/finish.h"
#include "tests/support/own_folders.h"

namespace framework {
namespace {

class AddressableTest : public testing::Test {
protected:
    void SetUp() override {
        // Assets are read from the test's own folder, where a test can add, break and mend them.
        BuiltInContent::SetFolder(folders.Path(""));
        Files::Write(folders.Path("assets/Here.prefab"), "Here:");
        AddressableManager::SetOnOperationComplete([this](int32_t, OperationType, OperationResult result) {
            results += result == OperationResult::Successful ? 's' : 'f';
        });
        AddressableManager::SetOnOperationError([this](int32_t, AddressableErrorInfo) {
            // With no answer prepared, a failure counts as cancelled, so the load ends with
            // nothing instead of asking forever.
            return Answer(answers.IsEmpty() ? OperationErrorResult::Cancel : Take());
        });
    }
    void TearDown() override {
        // Both handlers point to this fixture and must be gone before it is destroyed.
        AddressableManager::SetOnOperationComplete({});
        AddressableManager::SetOnOperationError({});
        Assets::RemoveLocators();
        BuiltInContent::SetFolder(content);
    }
    OperationErrorResult Take() {
        OperationErrorResult answer = answers.First();
        answers.RemoveAt(0);
        return answer;
    }
    static Task<OperationErrorResult> Answer(OperationErrorResult answer) {
        // The answer comes a frame late, so the loader has to wait for it. This also gives a test
        // time to mend a file before the retry.
        co_await NextFrame();
        co_return answer;
    }

    OwnFolders folders;
    // Read when the fixture is built, before SetUp changes the folder, so TearDown can put the
    // former one back.
    std::string content = BuiltInContent::Folder();
    std::string results;
    List<OperationErrorResult> answers;
};

TEST_F(AddressableTest, FailedLoadsAskWhatToDo) {
    auto loader = New<AddressableAssetLoader>();
    EXPECT_TRUE(Finish(loader->LoadAssetAsync<SceneObject>("Here.prefab")));
    EXPECT_FALSE(Finish(loader->LoadAssetAsync<SceneObject>("Gone.prefab")));
    EXPECT_EQ(results, "sf");
    EXPECT_EQ(AddressableManager::LoadingAssetCount(), 0);

    Files::Write(folders.Path("assets/Soon.prefab"), "+ broken");
    answers = {OperationErrorResult::Retry, OperationErrorResult::Retry};
    Task<Ref<SceneObject>> load = loader->LoadAssetAsync<SceneObject>("Soon.prefab");
    EXPECT_EQ(AddressableManager::LoadingAssetCount(), 0);
    // The first attempt has already failed on the broken text, and the retry finds this good one.
    // That adds "fs" to the earlier "sf", so the second prepared Retry is left over and the next
    // assignment discards it.
    Files::Write(folders.Path("assets/Soon.prefab"), "Soon:");
    EXPECT_EQ(Finish(load)->Name(), "Soon");
    EXPECT_EQ(results, "sffs");
    answers = {OperationErrorResult::ThrowException};
    EXPECT_THROW(Finish(loader->LoadAssetAsync<SceneObject>("Gone.prefab")), KeyNotFoundError);
    // The list of answers is empty by now, which would mean Cancel, but the call that loads at
    // once throws all the same.
    EXPECT_THROW(loader->LoadAsset<SceneObject>("Gone.prefab"), KeyNotFoundError);
    Finish(loader->ReleaseAsync());
}

TEST_F(AddressableTest, LoadWhoseGroupIsReleasedEndsAsCancelled) {
    Files::Write(folders.Path("assets/Picture.png"), Bitmap(2, 2).ToPng());
    auto loader = New<AddressableAssetLoader>();
    bool wasCancelled = false;
    AddressableManager::SetOnOperationError([&](int32_t, AddressableErrorInfo info) {
        try {
            // An exception pointer does not show its type, so it is thrown again here just to see
            // whether it is a cancellation.
            std::rethrow_exception(info.exception);
        } catch (const CancelledError&) {
            wasCancelled = true;
        }
        return Answer(OperationErrorResult::Cancel);
    });
    Task<Ref<Sprite>> load = loader->LoadAssetAsync<Sprite>("Picture.png");
    ASSERT_FALSE(load.IsDone());
    // Releasing while the load is still running makes it end with nothing, and the loader can be
    // used again afterwards.
    Task<> release = loader->ReleaseAsync();
    EXPECT_FALSE(Finish(load));
    EXPECT_TRUE(wasCancelled);
    EXPECT_TRUE(Finish(loader->LoadAssetAsync<Sprite>("Picture.png")));
}

TEST_F(AddressableTest, FailedCatalogLeavesTheOldOnesInPlace) {
    CatalogFile catalog;
    catalog.assets.Add({"A.prefab", -1, {"Label"}});
    Files::Write(folders.Path("catalog"), WriteMessagePack(catalog));
    EXPECT_EQ(Finish(AddressableManager::UpdateCatalogsAsync(folders.Path("catalog"))), OperationResult::Successful);
    Ref<ResourceLocator> before = Assets::Locators().First();
    EXPECT_EQ(Finish(AddressableManager::UpdateCatalogsAsync(folders.Path("none"))), OperationResult::Failed);
    // The same locator object must still be there, so a failed update neither empties the list nor
    // adds to it.
    EXPECT_EQ(Assets::Locators(), (List<Ref<ResourceLocator>>{before}));
    EXPECT_TRUE(AddressableManager::ExistsKey("Label"));
}

TEST_F(AddressableTest, DownloadNeedsItsSettingAndReportsOneWhenNothingIsMissing) {
    List<Ref<ResourceLocation>> none = List<Ref<ResourceLocation>>::Empty();
    // The setting has to be in place before the initialization that reads it.
    Assets::SetSetUpData("AddressableInitialization", "{\"maxConnectWebRequest\": 0}");
    EXPECT_EQ(Finish(AddressableManager::InitializeAsync()), OperationResult::Successful);
    List<float> shares;
    EXPECT_EQ(Finish(AddressableManager::DownloadDependenciesAsync(none, [&](float share) { shares.Add(share); })),
              OperationResult::Successful);
    // With nothing to download, progress is still reported exactly once, as 1, so a progress bar
    // can reach its end.
    EXPECT_EQ(shares, (List<float>{1}));
}

}  // namespace
}  // namespace framework
