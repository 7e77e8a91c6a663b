#pragma once

#include "platform/assets/asset_operation.h"
#include "platform/assets/catalog.h"
#include "platform/objects/scene_object.h"
#include "platform/render/sprite.h"

namespace platform {

// Loads assets by address, downloads the packs that contain them, and keeps these on the device.
//
// An address is a key of the registered catalogs and never a path. An asset lives as long as a handle or any object
// refers to it, and is shared by all who load it.
class Assets {
public:
    // Creates the registered set-up objects, each with its data text.
    static AssetResult<bool> Initialize();
    using SetUp = std::function<bool(const std::string& id, const std::string& data)>;
    static int RegisterSetUp(std::string id, SetUp setUp, std::string data = {});
    static void SetSetUpData(const std::string& id, std::string data);

    // Loads an asset. An unknown key raises a key-not-found error.
    template <class T>
    static AssetResult<Ref<T>> Load(const std::string& key) {
        return AssetResult<Ref<T>>(StartLoad(key));
    }

    // Catalogs. `LoadCatalog` reads one from a path or an address, and registers its locator.
    static AssetHandle LoadCatalog(const std::string& source);
    // The identifiers of the catalogs whose content has changed.
    static AssetResult<List<std::string>> CheckCatalogs();
    static AssetHandle UpdateCatalogs(List<std::string> ids);
    static const List<Ref<ResourceLocator>>& Locators();
    static void RemoveLocators();
    static void AddLocator(Ref<ResourceLocator> locator);
    // All locations of an address or label; an empty list for an unknown one.
    static List<Ref<ResourceLocation>> Locate(std::string_view key);
    static bool Exists(std::string_view key) { return !Locate(key).IsEmpty(); }

    // Packs. The sizes are those of the parts that are still missing on the device.
    static int64_t MissingBytes(const ResourceLocation& location);
    static AssetResult<int64_t> GetDownloadSize(List<std::string> keys);
    static AssetHandle Download(List<std::string> keys);
    static AssetHandle Download(List<Ref<ResourceLocation>> locations);
    static AssetResult<bool> ClearCache(List<std::string> keys);
    // Removes the packs that no registered catalog names.
    static AssetResult<bool> CleanCache();
    // Deletes the kept catalogs whose paths `isMeant` selects.
    static void DeleteCatalogs(const std::function<bool(const std::string& path)>& isMeant);

    static Task<> UnloadUnused();

    // Turns files with a certain ending into objects. The loader may wait for other assets.
    using Loader = Task<Ref<Object>> (*)(std::string address, std::string bytes);
    static int RegisterLoader(std::string ending, Loader loader);

private:
    static Ref<AssetOperation> StartLoad(const std::string& key);
};

namespace detail {

template <>
Ref<Texture> AssetAs<Texture>(const Ref<Object>& object);

template <class T>
Ref<T> AssetAs(const Ref<Object>& object) {
    if constexpr (std::is_base_of_v<Component, T>) {
        Ref<SceneObject> loaded = As<SceneObject>(object);
        return loaded.get() ? loaded->Get<T>() : Ref<T>();
    } else {
        return As<T>(object);
    }
}

}  // namespace detail
}  // namespace platform
