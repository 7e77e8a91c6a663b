#include "platform/assets/catalog.h"

namespace platform {
namespace {

// A pack's address may be relative, so that a folder of packs can be served from anywhere.
std::string AddressOf(const CatalogPack& pack, const std::string& source) {
    if (pack.url.empty()) return pack.name;
    if (pack.url.find("://") != std::string::npos) return pack.url;
    return source.substr(0, source.rfind('/') + 1) + pack.url;
}

bool IsPlainName(std::string_view name) {
    return !name.empty() && name[0] != '.' && std::ranges::all_of(name, [](char letter) {
        return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') ||
               (letter >= '0' && letter <= '9') || letter == '_' || letter == '-' || letter == '.';
    });
}

}  // namespace

ResourceLocator::ResourceLocator(std::string source, CatalogFile catalog) : id(std::move(source)) {
    auto add = [&](const std::string& key, const Ref<ResourceLocation>& location) {
        if (!key.empty()) locations.GetOrAdd(key).Add(location);
    };
    for (const CatalogPack& pack : catalog.packs) {
        // The name becomes a folder on the device.
        if (!IsPlainName(pack.name) || !IsPlainName(pack.hash)) {
            throw FormatError(id + ": " + pack.name + " can't be the name of a pack");
        }
        auto location = New<ResourceLocation>();
        location->packName = pack.name;
        location->internalId = AddressOf(pack, id);
        location->kind = ResourceLocation::Kind::Pack;
        location->size = pack.size;
        location->hash = pack.hash;
        packs.Add(location);
        for (const std::string& label : pack.labels) add(label, location);
    }
    for (CatalogAsset& asset : catalog.assets) {
        auto location = New<ResourceLocation>();
        if (asset.pack >= 0) {
            if (asset.pack >= packs.Count()) {
                throw FormatError(id + ": " + asset.address + " lies in a pack that the catalog doesn't list");
            }
            location->dependencies.Add(packs[asset.pack]);
        }
        add(asset.address, location);
        for (const std::string& label : asset.labels) add(label, location);
        location->internalId = std::move(asset.address);
    }
}

const List<Ref<ResourceLocation>>* ResourceLocator::Locate(std::string_view key) const {
    return locations.Find(key);
}

List<std::string> ResourceLocator::Keys() const {
    List<std::string> keys = List<std::string>::Empty();
    for (const auto& [key, value] : locations) keys.Add(key);
    return keys;
}

}  // namespace platform
