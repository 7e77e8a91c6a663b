/*
 * Waits for the store's country code and keeps it, so later checks need no request.
 */
#include "engine_core/services/store_config_manager.h"

#include "platform/services/store_service.h"

namespace engine_core::services {

Task<> StoreConfigManager::InitializeAsync(CancellationToken token) {
    countryCode = co_await StoreService::Instance().Country(token);
}

}  // namespace engine_core::services
