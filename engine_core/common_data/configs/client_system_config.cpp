#include "engine_core/common_data/configs/client_system_config.h"

#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "platform/objects/component_class.h"
#include "platform/scenes/scenes.h"

namespace engine_core::common_data {

COMPONENT(ClientSystemConfigData, trainingData)

namespace {

constexpr const char* Address = "Settings/SystemConfigs/ClientSystemConfigData.asset";

[[maybe_unused]] const int startsAnew = Scenes::BeforeFirstScene([] { ClientSystemConfigManager::ReleaseInstance(); });

}  // namespace

Task<> ClientSystemConfigManager::InitializeAsync(CancellationToken token) {
    configData = co_await addressables::TessaroAddressableManager::Instance().LoadAssetAsync<ClientSystemConfigData>(
        Address, token);
}

}  // namespace engine_core::common_data
