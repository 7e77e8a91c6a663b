#include "framework/addressables/addressable_manager.h"

#include "platform/assets/pack_cache.h"
#include "platform/data/json.h"
#include "platform/device/files.h"
#include "platform/scenes/scenes.h"

namespace framework {
namespace {

struct State {
    AddressableManager::ErrorHandler onError;
    AddressableManager::CompleteHandler onComplete;
    int32_t operationId = 0;
    int64_t loadingAssetCount = 0;
    Optional<AddressableSettingData> setting;
};

State& TheState() {
    static State state;
    return state;
}

// What an operation does with a handle that has succeeded, before it is released.
using ReadResult = std::function<void(const AssetHandle&)>;

struct Operation {
    OperationType type = OperationType::LoadAsset;
    std::function<AssetHandle()> start;
    ReadResult read = {};
    // Undoes the effects of an attempt before the error handler is asked.
    std::function<void()> revert = {};
    bool keepsHandle = false;
};

void RaiseComplete(int32_t id, OperationType type, OperationResult result) {
    if (TheState().onComplete) TheState().onComplete(id, type, result);
}

// Asks the error handler what to do. True to try again, false to end without an error.
Task<bool> HandleFailure(int32_t id, AddressableErrorInfo info) {
    OperationErrorResult answer = OperationErrorResult::ThrowException;
    OperationType type = info.operationType;
    std::exception_ptr failure = info.exception;
    if (auto handler = TheState().onError) answer = co_await handler(id, std::move(info));
    RaiseComplete(id, type, OperationResult::Failed);
    if (answer == OperationErrorResult::ThrowException) std::rethrow_exception(failure);
    co_return answer == OperationErrorResult::Retry;
}

// Runs an operation. There is no limit on the number of attempts, because the handler decides each time.
Task<bool> Run(Operation operation, ProgressCallback progress, CancellationToken token) {
    while (true) {
        AssetHandle handle = operation.start();
        int32_t id = ++TheState().operationId;
        std::exception_ptr failure;
        try {
            co_await AddressableManager::WaitForCompletion(handle, progress, token);
            if (operation.read) operation.read(handle);
            if (!operation.keepsHandle) handle.Release();
        } catch (...) {
            failure = std::current_exception();
        }
        if (!failure) {
            RaiseComplete(id, operation.type, OperationResult::Successful);
            co_return true;
        }
        AddressableErrorInfo info{failure, operation.type, handle.IsValid()};
        if (operation.revert) operation.revert();
        handle.Release();
        if (!co_await HandleFailure(id, std::move(info))) co_return false;
    }
}

Task<OperationResult> ResultOf(Task<bool> operation) {
    co_return co_await std::move(operation) ? OperationResult::Successful : OperationResult::Failed;
}

[[maybe_unused]] const int setUps[] = {
    Assets::RegisterSetUp(
        "AddressableInitialization",
        [](const std::string&, const std::string& data) {
            try {
                TheState().setting = ReadJson<AddressableSettingData>(data);
                return true;
            } catch (const Error&) {
                return false;
            }
        },
        R"({"maxConnectWebRequest": 4})"),
    Scenes::BeforeFirstScene([] {
        TheState().onError = nullptr;
        TheState().onComplete = nullptr;
        TheState().operationId = 0;
    }),
};

// A download of many packs. Several workers each take the next pack that nobody is downloading.
struct Download final : Object {
    List<Ref<ResourceLocation>> locations;
    List<AssetHandle> handles;
    CancellationToken token;
    int64_t totalBytes = 0;
    int64_t completedBytes = 0;
    size_t next = 0;

    float Share() const {
        int64_t bytes = completedBytes;
        for (const AssetHandle& handle : handles) {
            if (handle.IsValid()) bytes += handle.DownloadedBytes();
        }
        return totalBytes < 1 ? 0 : std::min(1.0f, static_cast<float>(bytes) / static_cast<float>(totalBytes));
    }
    Task<> Work(size_t slot) {
        while (next < locations.size()) {
            const Ref<ResourceLocation>& location = locations[next];
            int64_t bytes = Assets::MissingBytes(*location);
            handles[slot] = Assets::Download(List<Ref<ResourceLocation>>{location});
            ++next;
            co_await AddressableManager::WaitForCompletion(handles[slot], {}, token);
            completedBytes += bytes;
            handles[slot].Release();
        }
    }
    Task<> Report(ProgressCallback progress, Task<> all) {
        while (!all.IsDone()) {
            progress(Share());
            co_await NextFrame(token);
        }
    }
    void Release() {
        for (AssetHandle& handle : handles) handle.Release();
    }
};

}  // namespace

void AddressableManager::SetOnOperationError(ErrorHandler handler) {
    TheState().onError = std::move(handler);
}

void AddressableManager::SetOnOperationComplete(CompleteHandler handler) {
    TheState().onComplete = std::move(handler);
}

void AddressableManager::SetData(SettingData data) {
    TheState().setting = data;
}

int64_t AddressableManager::LoadingAssetCount() {
    return TheState().loadingAssetCount;
}

Task<> AddressableManager::WaitForCompletion(AssetHandle handle, ProgressCallback progress, CancellationToken token) {
    // If somebody else has released the handle, this ends like a canceled wait.
    auto check = [&] {
        if (!handle.IsValid()) throw CancelledError();
    };
    for (check(); !handle.IsDone(); check()) {
        if (progress) progress(handle.Fraction());
        co_await NextFrame(token);
    }
    if (std::exception_ptr failure = handle.Failure()) std::rethrow_exception(failure);
}

Task<OperationResult> AddressableManager::InitializeAsync(ProgressCallback progress, CancellationToken token) {
    return ResultOf(Run({.type = OperationType::Initialize, .start = [] { return Assets::Initialize(); }},
                        std::move(progress), std::move(token)));
}

Task<OperationResult> AddressableManager::UpdateCatalogsAsync(ProgressCallback progress, CancellationToken token) {
    // The check and the update count as one operation. If either fails, both are repeated.
    while (true) {
        AssetResult<List<std::string>> check = Assets::CheckCatalogs();
        AssetHandle update;
        int32_t id = ++TheState().operationId;
        std::exception_ptr failure;
        try {
            co_await WaitForCompletion(check, progress, token);
            if (List<std::string> changed = check.Result(); !changed.IsEmpty()) {
                update = Assets::UpdateCatalogs(std::move(changed));
                co_await WaitForCompletion(update, progress, token);
            }
        } catch (...) {
            failure = std::current_exception();
        }
        bool areValid = check.IsValid() && (update == AssetHandle() || update.IsValid());
        check.Release();
        update.Release();
        if (!failure) {
            RaiseComplete(id, OperationType::UpdateCatalogs, OperationResult::Successful);
            co_return OperationResult::Successful;
        }
        if (!co_await HandleFailure(id, {failure, OperationType::UpdateCatalogs, areValid})) {
            co_return OperationResult::Failed;
        }
    }
}

Task<OperationResult> AddressableManager::UpdateCatalogsAsync(std::string catalogPath, ProgressCallback progress,
                                                              CancellationToken token) {
    List<Ref<ResourceLocator>> before = Assets::Locators();
    Operation operation;
    operation.type = OperationType::LoadContentCatalog;
    operation.start = [catalogPath = std::move(catalogPath)] {
        Assets::RemoveLocators();
        return Assets::LoadCatalog(catalogPath);
    };
    operation.revert = [before] {
        Assets::RemoveLocators();
        for (const Ref<ResourceLocator>& locator : before) Assets::AddLocator(locator);
    };
    return ResultOf(Run(std::move(operation), std::move(progress), std::move(token)));
}

Task<int64_t> AddressableManager::GetDownloadSizeAsync(List<std::string> keys, ProgressCallback progress,
                                                       CancellationToken token) {
    int64_t size = 0;
    Operation operation;
    operation.type = OperationType::GetDownloadSize;
    operation.start = [keys = std::move(keys)] { return Assets::GetDownloadSize(keys); };
    operation.read = [&size](const AssetHandle& handle) {
        size = static_cast<const AssetResult<int64_t>&>(handle).Result();
    };
    co_await Run(std::move(operation), std::move(progress), std::move(token));
    co_return size;
}

Task<OperationResult> AddressableManager::DownloadDependenciesAsync(List<std::string> keys, ProgressCallback progress,
                                                                    CancellationToken token) {
    Operation operation;
    operation.type = OperationType::DownloadDependencies;
    operation.start = [keys = std::move(keys)] { return Assets::Download(keys); };
    return ResultOf(Run(std::move(operation), std::move(progress), std::move(token)));
}

Task<OperationResult> AddressableManager::DownloadDependenciesAsync(List<Ref<ResourceLocation>> locations,
                                                                    ProgressCallback progress,
                                                                    CancellationToken token) {
    // Bytes from an earlier attempt count, too.
    int64_t totalBytes = 0;
    for (const auto& location : locations) {
        if (Assets::MissingBytes(*location) > 0) totalBytes += location->size;
    }
    while (true) {
        if (!TheState().setting) throw InvalidOperationError("The asset system has no download settings yet");
        CancellationSource ending(token);
        auto download = New<Download>();
        download->locations = locations;
        download->token = ending.Token();
        int32_t id = ++TheState().operationId;
        // There has to be at least one worker. With a limit of 0, nothing would be downloaded, and that would be
        // reported as a success.
        int32_t workers = std::min(std::max(1, TheState().setting->maxConnectWebRequest), locations.Count());
        download->handles = List<AssetHandle>(static_cast<size_t>(workers));
        download->totalBytes = download->completedBytes = totalBytes;
        for (const auto& location : locations) download->completedBytes -= Assets::MissingBytes(*location);

        std::exception_ptr failure;
        try {
            List<Task<>> running;
            for (int32_t i = 0; i < workers; ++i) running.Add(download->Work(static_cast<size_t>(i)));
            Task<> all = WhenAll(std::move(running));
            if (progress) Detach(download->Report(progress, all));
            co_await all;
            if (progress) progress(1);
        } catch (...) {
            failure = std::current_exception();
        }
        if (!failure) {
            RaiseComplete(id, OperationType::DownloadDependencies, OperationResult::Successful);
            co_return OperationResult::Successful;
        }
        download->Release();
        ending.Cancel();
        if (!co_await HandleFailure(id, {failure, OperationType::DownloadDependencies, true})) {
            co_return OperationResult::Failed;
        }
    }
}

Task<OperationResult> AddressableManager::ClearDependencyCacheAsync(List<std::string> keys, ProgressCallback progress,
                                                                    CancellationToken token) {
    bool isCleared = false;
    Operation operation;
    operation.type = OperationType::ClearDependencyCache;
    operation.start = [keys = std::move(keys)] { return Assets::ClearCache(keys); };
    operation.read = [&isCleared](const AssetHandle& handle) {
        isCleared = static_cast<const AssetResult<bool>&>(handle).Result();
    };
    bool succeeded = co_await Run(std::move(operation), std::move(progress), std::move(token));
    co_return (succeeded && isCleared) ? OperationResult::Successful : OperationResult::Failed;
}

Task<OperationResult> AddressableManager::CleanBundleCacheAsync(ProgressCallback progress, CancellationToken token) {
    return ResultOf(Run({.type = OperationType::CleanBundleCache, .start = [] { return Assets::CleanCache(); }},
                        std::move(progress), std::move(token)));
}

Task<> AddressableManager::CleanAllBundleCacheAsync() {
    constexpr int32_t FoldersPerFrame = 100;
    Assets::DeleteCatalogs([](const std::string&) { return true; });
    co_await NextFrame();
    int32_t deleted = 0;
    for (const std::string& name : Files::FolderNames(PackCache::Folder())) {
        PackCache::DeleteIn(name);
        if (++deleted % FoldersPerFrame == 0) co_await NextFrame();
    }
}

List<Ref<ResourceLocation>> AddressableManager::GetBundleLocations(std::string_view key) {
    List<Ref<ResourceLocation>> packs = List<Ref<ResourceLocation>>::Empty();
    auto add = [&](const Ref<ResourceLocation>& location) {
        if (location->kind == ResourceLocation::Kind::Pack && !packs.Contains(location)) packs.Add(location);
    };
    for (const auto& location : Assets::Locate(key)) {
        add(location);
        for (const auto& dependency : location->dependencies) add(dependency);
    }
    return packs;
}

Task<bool> AddressableManager::RunLoad(std::function<AssetHandle()> start, ProgressCallback progress,
                                       CancellationToken token) {
    // Counts the loads that are running. A load that waits for the player's answer isn't one of them.
    struct Loading {
        ~Loading() { End(); }
        void Begin() { isCounted = true, ++TheState().loadingAssetCount; }
        void End() {
            if (std::exchange(isCounted, false)) --TheState().loadingAssetCount;
        }
        bool isCounted = false;
    } loading;
    Operation operation;
    operation.start = [&loading, start = std::move(start)] {
        loading.Begin();
        return start();
    };
    operation.read = [&loading](const AssetHandle&) { loading.End(); };
    operation.revert = [&loading] { loading.End(); };
    operation.keepsHandle = true;
    co_return co_await Run(std::move(operation), std::move(progress), std::move(token));
}

void AddressableManager::FinishInPlace(const AssetHandle& handle) {
    int32_t id = ++TheState().operationId;
    try {
        handle.WaitInPlace();
        RaiseComplete(id, OperationType::LoadAsset, OperationResult::Successful);
    } catch (...) {
        AddressableErrorInfo info{std::current_exception(), OperationType::LoadAsset, handle.IsValid()};
        AssetHandle failed = handle;
        failed.Release();
        // The handler is only told about the failure. Its answer has no effect.
        if (auto handler = TheState().onError) Detach(handler(id, info));
        RaiseComplete(id, OperationType::LoadAsset, OperationResult::Failed);
        throw;
    }
}

}  // namespace framework
