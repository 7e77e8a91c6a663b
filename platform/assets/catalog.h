#pragma once

#include "platform/data/ordered_map.h"
#include "platform/record.h"

namespace platform {

// A file that holds many assets and is fetched and kept as a whole.
struct CatalogPack {
    std::string name;  // may contain letters, digits, ".", "_" and "-"
    // The address to fetch it from, relative to the catalog's; empty for files that came with the game.
    std::string url;
    int64_t size = 0;
    std::string hash;  // SHA-256 of the file, in hexadecimal digits
    List<std::string> labels;
};
RECORD(CatalogPack, name, url, size, hash, labels)

struct CatalogAsset {
    std::string address;
    int64_t pack = -1;  // -1 for an asset that came with the application as a file of its own
    List<std::string> labels;
};
RECORD(CatalogAsset, address, pack, labels)

// The content of a catalog file.
struct CatalogFile {
    List<CatalogPack> packs;
    List<CatalogAsset> assets;
};
RECORD(CatalogFile, packs, assets)

// Something that can be loaded or downloaded, with the packs that it needs.
class ResourceLocation final : public Object {
public:
    enum class Kind { Asset, Pack };

    // The address of an asset or a pack. It contains "http" if the pack has to be downloaded.
    std::string internalId;
    std::string packName;  // only set for packs
    Kind kind = Kind::Asset;
    List<Ref<ResourceLocation>> dependencies;
    int64_t size = 0;
    std::string hash;
};

// Turns keys, which are addresses and labels, into locations.
class ResourceLocator final : public Object {
public:
    // `source` is the path or address of the catalog. It also identifies the locator. Raises a format error for a
    // catalog that contradicts itself.
    ResourceLocator(std::string source, CatalogFile catalog);

    const std::string& Id() const { return id; }
    // The locations of a key, or null for an unknown one.
    const List<Ref<ResourceLocation>>* Locate(std::string_view key) const;
    const List<Ref<ResourceLocation>>& Packs() const { return packs; }
    List<std::string> Keys() const;

private:
    std::string id;
    List<Ref<ResourceLocation>> packs;
    OrderedMap<std::string, List<Ref<ResourceLocation>>> locations;
};

}  // namespace platform
