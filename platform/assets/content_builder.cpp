#include "platform/assets/content_builder.h"

#include "platform/assets/pack.h"
#include "platform/data/crypto.h"
#include "platform/data/msgpack.h"
#include "platform/device/files.h"

namespace platform {

void ContentBuilder::AddPack(std::string name, List<std::string> labels,
                             const List<std::pair<std::string, std::string>>& files) {
    for (const auto& [address, bytes] : files) catalog.assets.Add({address, catalog.packs.Count(), {}});
    std::string bytes = WritePack(files);
    std::string hash = ToHex(Sha256(bytes));
    // The name contains the hash, so that no cache on the way confuses an old pack with a new one.
    std::string url = name + "_" + hash.substr(0, 12) + ".pack";
    catalog.packs.Add({std::move(name), std::move(url), static_cast<int64_t>(bytes.size()), hash, std::move(labels)});
    packs.push_back(std::move(bytes));
}

void ContentBuilder::Write(const std::string& folder, const std::string& catalogName) const {
    for (size_t i = 0; i < packs.size(); ++i) Files::Write(Files::Join(folder, catalog.packs[i].url), packs[i]);
    // The catalog is written last, so that it never names a pack that doesn't exist yet.
    Files::Write(Files::Join(folder, catalogName), WriteMessagePack(catalog));
}

}  // namespace platform
