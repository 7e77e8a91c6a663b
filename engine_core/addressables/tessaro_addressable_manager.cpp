/*
 * Picks the loader that keeps the requested group of assets, and lets callers wait until no scene
 * is loading.
 */
#include "engine_core/addressables/tessaro_addressable_manager.h"

#include "framework/scene/orn_scene_manager.h"

namespace engine_core::addressables {

Task<> TessaroAddressableManager::ReleaseAsync(AssetLoaderType loaderType, CancellationToken token) {
    co_await Loader(loaderType)->ReleaseAsync(token);
}

const Ref<AddressableAssetLoader>& TessaroAddressableManager::Loader(AssetLoaderType loaderType) {
    auto index = static_cast<size_t>(loaderType);
    // A negative value would become a huge index in the cast, so this one comparison refuses it as
    // well.
    if (index >= loaders.size()) throw ArgumentOutOfRangeError("loaderType");
    return loaders[index];
}

Task<> TessaroAddressableManager::WaitForScene(CancellationToken token) {
    if (!OrnSceneManager<>::IsAnyLoadingScene()) co_return;
    co_await WaitUntil([] { return !OrnSceneManager<>::IsAnyLoadingScene(); }, token);
}

}  // namespace engine_core::addressables
