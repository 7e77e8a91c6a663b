#pragma once

#include "platform/assets/catalog.h"

namespace platform {

// Makes the files of a content server: packs, and the catalog that lists them.
class ContentBuilder {
public:
    // Adds a pack with these files, which are given by their addresses.
    void AddPack(std::string name, List<std::string> labels, const List<std::pair<std::string, std::string>>& files);

    // Writes everything into one folder. It can be served under any address.
    void Write(const std::string& folder, const std::string& catalogName) const;

private:
    CatalogFile catalog{List<CatalogPack>::Empty(), List<CatalogAsset>::Empty()};
    std::vector<std::string> packs;
};

}  // namespace platform
