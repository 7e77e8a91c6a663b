#pragma once

#include "platform/assets/asset_operation.h"
#include "platform/assets/catalog.h"

namespace platform {

// Packs from the content server. Each has a folder of its own, and the file's name is its hash. A pack only counts if
// it is complete, and its size and hash match the catalog. Until then, the received part is kept beside it, and the
// next download only asks for the rest, even in another run.
class PackCache {
public:
    static std::string Folder();
    static std::string PathOf(const ResourceLocation& pack);
    static int64_t MissingBytes(const ResourceLocation& pack);

    // Downloads a pack. Everybody who asks at the same time shares one download, which ends when the last of them has
    // given up. The operation gets the progress.
    static Task<> Fetch(Ref<ResourceLocation> pack, Ref<AssetOperation> operation);
    // Checks a pack before its first use in a run. A damaged file is deleted, and the next load downloads it again.
    static Task<> Check(Ref<ResourceLocation> pack);

    static void Delete(const ResourceLocation& pack);
    // Deletes the packs in one of the cache's folders, apart from those with these paths.
    static void DeleteIn(const std::string& name, const std::unordered_set<std::string>& kept = {});
    static void KeepOnly(const List<Ref<ResourceLocation>>& packs);
};

}  // namespace platform
