/*
 * Creates the installation's identifier on first request, stores it in the preferences and carries
 * it over their deletion in a static field.
 */
#include "engine_core/save_data/install_uuid_store.h"

#include "platform/data/crypto.h"
#include "platform/device/preferences.h"

namespace engine_core::save_data {

std::string InstallUuidStore::GetOrCreate() {
    std::string uuid = Preferences::Get(PreferenceKey);
    if (!uuid.empty()) return uuid;
    uuid = NewGuid();
    Save(uuid);
    return uuid;
}

void InstallUuidStore::CacheBeforeDeleteAll() {
    cachedInstallUuid = Preferences::Get(PreferenceKey);
}

void InstallUuidStore::RestoreAfterDeleteAll() {
    // Without a cached identifier, nothing is written.
    if (cachedInstallUuid.empty()) return;
    // Empties the cache too, so a second call does nothing.
    Save(std::exchange(cachedInstallUuid, {}));
}

void InstallUuidStore::Save(const std::string& uuid) {
    Preferences::Set(PreferenceKey, uuid);
    Preferences::Flush();
}

}  // namespace engine_core::save_data
