#pragma once

#include "framework/addressables/addressable_manager.h"

namespace framework {

// Loads assets, and releases them together. An asset stays in memory as long as anybody refers to it.
class AddressableAssetLoader : public Object {
public:
    // Loads an asset. Null if the load was given up quietly, or if the loaded object doesn't have this component.
    template <class T>
    Task<Ref<T>> LoadAssetAsync(std::string key, bool deleteCacheOnRelease = false, ProgressCallback progress = {},
                                CancellationToken token = {}) {
        co_return co_await AddressableManager::LoadAssetAsync<T>(
            [this, key = std::move(key), deleteCacheOnRelease] { return Start<T>(key, deleteCacheOnRelease); },
            std::move(progress), std::move(token));
    }
    // Loads an asset within this frame. Only for assets that are on the device.
    template <class T>
    Ref<T> LoadAsset(const std::string& key, bool deleteCacheOnRelease = false) {
        AssetResult<Ref<T>> handle = Start<T>(key, deleteCacheOnRelease);
        AddressableManager::FinishInPlace(handle);
        return handle.Result();
    }

    // Releases everything at once. The token can only stop the clearing of packs that follows.
    Task<> ReleaseAsync(EvenIfCancelled token = {});

private:
    template <class T>
    AssetResult<Ref<T>> Start(const std::string& key, bool deleteCacheOnRelease) {
        AssetResult<Ref<T>> handle = Assets::Load<T>(key);
        Keep(key, handle);
        if (deleteCacheOnRelease && !deleteKeys.Contains(key)) deleteKeys.Add(key);
        return handle;
    }
    // Keeps a handle. If the asset is loaded already, one is enough, however often it is loaded again.
    void Keep(const std::string& key, const AssetHandle& handle);

    std::unordered_map<std::string, List<AssetHandle>> handles;
    List<std::string> deleteKeys = List<std::string>::Empty();
};

}  // namespace framework
