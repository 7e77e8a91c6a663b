#include "framework/addressables/addressable_asset_loader.h"

namespace framework {

void AddressableAssetLoader::Keep(const std::string& key, const AssetHandle& handle) {
    List<AssetHandle>& kept = handles[key];
    kept.RemoveAll([&](const AssetHandle& other) { return !other.IsValid() || (handle.IsDone() && other.IsDone()); });
    kept.Add(handle);
}

Task<> AddressableAssetLoader::ReleaseAsync(EvenIfCancelled token) {
    for (auto& [key, kept] : std::exchange(handles, {})) {
        for (AssetHandle& handle : kept) handle.Release();
    }
    co_await AddressableManager::ClearDependencyCacheAsync(deleteKeys, {}, std::move(token));
    deleteKeys.Clear();
}

}  // namespace framework
