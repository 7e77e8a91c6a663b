#pragma once

#include "framework/addressables/addressable_manager.h"

namespace framework {

// A group of loads that are given back together. An asset lives on while anybody refers to it.
class AddressableAssetLoader : public Object {
public:
    // None for a load that ended quietly, and for a component that the loaded object doesn't have.
    template <class T>
    Task<Ref<T>> LoadAssetAsync(std::string key, bool deleteCacheOnRelease = false, ProgressCallback progress = {},
                                CancellationToken token = {}) {
        co_return co_await AddressableManager::LoadAssetAsync<T>(
            [this, key = std::move(key), deleteCacheOnRelease] { return Start<T>(key, deleteCacheOnRelease); },
            std::move(progress), std::move(token));
    }
    // Without a frame passing; for what is on the device.
    template <class T>
    Ref<T> LoadAsset(const std::string& key, bool deleteCacheOnRelease = false) {
        AssetResult<Ref<T>> handle = Start<T>(key, deleteCacheOnRelease);
        AddressableManager::FinishInPlace(handle);
        return handle.Result();
    }

    // The handles go at once; the token can only stop the clearing of packs that follows.
    Task<> ReleaseAsync(CancellationToken token = {});

private:
    template <class T>
    AssetResult<Ref<T>> Start(const std::string& key, bool deleteCacheOnRelease) {
        AssetResult<Ref<T>> handle = Assets::Load<T>(key);
        Keep(key, handle);
        if (deleteCacheOnRelease && !deleteKeys.Contains(key)) deleteKeys.Add(key);
        return handle;
    }
    // One handle is enough to hold what is there already, however often it is loaded again.
    void Keep(const std::string& key, const AssetHandle& handle);

    std::unordered_map<std::string, List<AssetHandle>> handles;
    List<std::string> deleteKeys = List<std::string>::Empty();
};

}  // namespace framework
