#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"
#include "platform/objects/singleton.h"
#include "platform/record.h"

namespace engine_core::common_data {

struct TrainingSystemConfigData {
    // The result of a training run is followed by the missions it brought forward.
    bool isEnabledTrainingResultMissionProgress = false;
};
RECORD(TrainingSystemConfigData, isEnabledTrainingResultMissionProgress)

// What designers set for the client alone: "Settings/SystemConfigs/ClientSystemConfigData.asset".
class ClientSystemConfigData : public Component {
public:
    TrainingSystemConfigData trainingData;
};

// Keeps them from the start of the game on.
class ClientSystemConfigManager : public Singleton<ClientSystemConfigManager> {
public:
    const Ref<ClientSystemConfigData>& ConfigData() const { return configData; }
    Task<> InitializeAsync(CancellationToken token = {});

private:
    Ref<ClientSystemConfigData> configData;
};

}  // namespace engine_core::common_data
