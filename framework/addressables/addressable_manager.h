#pragma once

#include "framework/framework.h"
#include "platform/assets/assets.h"

namespace framework {

enum class OperationType {
    Initialize = 0,
    UpdateCatalogs = 1,
    LoadContentCatalog = 2,
    LoadAsset = 3,
    GetDownloadSize = 4,
    DownloadDependencies = 5,
    ClearDependencyCache = 6,
    CleanBundleCache = 7,
};
enum class OperationResult { Successful = 0, Failed = 1 };
// What the error handler decides: to try again, to raise the failure to the caller, or to end quietly.
enum class OperationErrorResult { Retry = 0, ThrowException = 1, Cancel = 2 };

struct AddressableErrorInfo {
    std::exception_ptr exception;
    OperationType operationType = OperationType::LoadAsset;
    // Whether the operation's handle was valid when it failed.
    bool handleIsValid = false;
};

// The settings of the asset system, which gets them as JSON.
struct AddressableSettingData {
    int32_t maxConnectWebRequest = 0;  // how many packs one download fetches at the same time
};
RECORD(AddressableSettingData, maxConnectWebRequest)

using ProgressCallback = std::function<void(float)>;

// Access to the asset system for the game. Each operation has a number. If it fails, a common handler decides what to
// do.
class AddressableManager {
public:
    using ErrorHandler = std::function<Task<OperationErrorResult>(int32_t id, AddressableErrorInfo info)>;
    using CompleteHandler = std::function<void(int32_t id, OperationType type, OperationResult result)>;
    // Sets the handler for failures. Without one, failures reach the caller.
    static void SetOnOperationError(ErrorHandler handler);
    static void SetOnOperationComplete(CompleteHandler handler);

    static Task<OperationResult> InitializeAsync(ProgressCallback progress = {}, CancellationToken token = {});
    // Checks the catalogs already known, and updates those that changed.
    static Task<OperationResult> UpdateCatalogsAsync(ProgressCallback progress = {}, CancellationToken token = {});
    // Replaces all registered locators by the catalog at the path; they come back if that fails.
    static Task<OperationResult> UpdateCatalogsAsync(std::string catalogPath, ProgressCallback progress = {},
                                                     CancellationToken token = {});

    // How much is still to be downloaded for these keys, in bytes.
    static Task<int64_t> GetDownloadSizeAsync(List<std::string> keys, ProgressCallback progress = {},
                                              CancellationToken token = {});
    static Task<OperationResult> DownloadDependenciesAsync(List<std::string> keys, ProgressCallback progress = {},
                                                           CancellationToken token = {});
    // Downloads several packs at the same time, as many as the settings allow, with a common progress.
    static Task<OperationResult> DownloadDependenciesAsync(List<Ref<ResourceLocation>> locations,
                                                           ProgressCallback progress = {},
                                                           CancellationToken token = {});
    static Task<OperationResult> ClearDependencyCacheAsync(List<std::string> keys, ProgressCallback progress = {},
                                                           CancellationToken token = {});
    static Task<OperationResult> CleanBundleCacheAsync(ProgressCallback progress = {}, CancellationToken token = {});
    // Deletes everything that was ever fetched, a few folders a frame.
    static Task<> CleanAllBundleCacheAsync();

    static bool ExistsKey(std::string_view key) { return Assets::Exists(key); }
    static List<Ref<ResourceLocation>> GetBundleLocations(std::string_view key);

    // Loads an asset. `start` begins an attempt. If it fails, the error handler is asked. Null if that decides to end
    // without an error.
    template <class T>
    static Task<Ref<T>> LoadAssetAsync(std::function<AssetResult<Ref<T>>()> start, ProgressCallback progress,
                                       CancellationToken token) {
        // Only the result is read here. The handle belongs to the code that has started the load.
        AssetResult<Ref<T>> loaded;
        bool succeeded =
            co_await RunLoad([&]() -> AssetHandle { return loaded = start(); }, std::move(progress), std::move(token));
        if (!succeeded || !loaded.IsValid()) co_return Ref<T>();
        co_return loaded.Result();
    }
    // Ends a load within this frame. It never tries again, and always raises its failure.
    static void FinishInPlace(const AssetHandle& handle);
    static int64_t LoadingAssetCount();

    // Waits for an operation. Raises its failure, or ends as canceled if the handle is released meanwhile.
    static Task<> WaitForCompletion(AssetHandle handle, ProgressCallback progress, CancellationToken token);

    using SettingData = AddressableSettingData;
    static void SetData(SettingData data);

private:
    static Task<bool> RunLoad(std::function<AssetHandle()> start, ProgressCallback progress, CancellationToken token);
};

}  // namespace framework
