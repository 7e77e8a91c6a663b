#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::save_data {

// The identifier of this installation. It is kept even if all other data of the player are deleted.
class InstallUuidStore {
public:
    static constexpr const char* PreferenceKey = "InstallUuid";

    static std::string GetOrCreate();

    // Call the first function before all preferences are deleted, and the second one after that.
    static void CacheBeforeDeleteAll();
    static void RestoreAfterDeleteAll();

private:
    static void Save(const std::string& uuid);

    static inline std::string cachedInstallUuid;
};

}  // namespace engine_core::save_data
