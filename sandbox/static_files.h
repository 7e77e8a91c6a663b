#pragma once

#include "platform/data/date_time.h"
#include "platform/optional.h"

namespace sandbox {

struct StaticFile {
    std::string content;
    platform::DateTime lastWrite;
};

// The files that the content server offers, by address: tables, texts, packs of assets, pictures, help. Safe on any
// thread.
class StaticFiles {
public:
    static constexpr const char* MasterFolder = "/master/";
    // File names contain the version: no cache on the way mistakes an old file for a new one.
    static std::string TablesFileName();
    static std::string TextsFileName(const std::string& language);

    // No value if there is nothing at this path.
    static platform::Optional<StaticFile> Find(const std::string& path);

    // The folder with the packs of assets. The first call of a new build of the program draws them, for about a second.
    static const std::string& AssetFolder();
};

}  // namespace sandbox
