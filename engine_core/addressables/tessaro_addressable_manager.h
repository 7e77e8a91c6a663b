#pragma once

#include "engine_core/engine_core.h"
#include "framework/addressables/addressable_asset_loader.h"
#include "platform/objects/singleton.h"

namespace engine_core::addressables {

// Groups of loaded assets. Each group is released as a whole.
ENUM(AssetLoaderType,
     Default = 0,  // released when the scene is left: nothing loaded here may be used after that
     InGamePresentation = 1, Tutorial = 2)

// Loads assets for the game's screens. Returns the asset itself, never a copy. Null if the load was canceled, or if no
// catalog has the address.
class TessaroAddressableManager : public Singleton<TessaroAddressableManager> {
public:
    // Waits while a scene loads, so that the asset belongs to the new scene's group.
    template <class T>
    Task<Ref<T>> LoadAssetAsync(AssetLoaderType loaderType, std::string key, bool deleteCacheOnRelease = false,
                                ProgressCallback progress = {}, CancellationToken token = {}) {
        Ref<AddressableAssetLoader> loader = Loader(loaderType);
        co_await WaitForScene(token);
        co_return co_await loader->template LoadAssetAsync<T>(std::move(key), deleteCacheOnRelease, std::move(progress),
                                                              token);
    }
    template <class T>
    Task<Ref<T>> LoadAssetAsync(std::string key, bool deleteCacheOnRelease = false, ProgressCallback progress = {},
                                CancellationToken token = {}) {
        return LoadAssetAsync<T>(AssetLoaderType::Default, std::move(key), deleteCacheOnRelease, std::move(progress),
                                 std::move(token));
    }
    template <class T>
    Task<Ref<T>> LoadAssetAsync(std::string key, CancellationToken token) {
        return LoadAssetAsync<T>(AssetLoaderType::Default, std::move(key), false, {}, std::move(token));
    }

    Task<> ReleaseAsync(AssetLoaderType loaderType, CancellationToken token = {});

private:
    const Ref<AddressableAssetLoader>& Loader(AssetLoaderType loaderType);
    static Task<> WaitForScene(CancellationToken token);

    std::array<Ref<AddressableAssetLoader>, 3> loaders = {New<AddressableAssetLoader>(), New<AddressableAssetLoader>(),
                                                          New<AddressableAssetLoader>()};
};

}  // namespace engine_core::addressables
