#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::save_data {

// The identifier of this installation. It survives the deletion of everything else the player had here.
class InstallUuidStore {
public:
    static constexpr const char* PreferenceKey = "InstallUuid";

    static std::string GetOrCreate();

    // Around a deletion of all preferences.
    static void CacheBeforeDeleteAll();
    static void RestoreAfterDeleteAll();

private:
    static void Save(const std::string& uuid);

    static inline std::string cachedInstallUuid;
};

}  // namespace engine_core::save_data
