#include "framework/addressables/addressable_asset_loader.h"

namespace framework {

Task<> AddressableAssetLoader::ReleaseAsync(CancellationToken token) {
    for (AssetHandle& handle : std::exchange(handles, {})) handle.Release();
    co_await AddressableManager::ClearDependencyCacheAsync(deleteKeys, {}, std::move(token));
    deleteKeys.Clear();
}

}  // namespace framework
