#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/sounds/voice_cues.h"
#include "platform/objects/component.h"
#include "platform/objects/singleton.h"
#include "platform/record.h"

namespace engine_core::common_data {

// Data for a number from a threshold on. The highest threshold that the number reaches counts. Numbers below all
// thresholds use the lowest one.
struct TrainingConditionStateThresholdData {
    int32_t minConditionValue = 0;
    int32_t visualNumber = 0;
    sounds::SystemVoiceType voiceTypeOnChange = sounds::SystemVoiceType::None;
    bool canRest = true;
};
RECORD(TrainingConditionStateThresholdData, minConditionValue, visualNumber, voiceTypeOnChange, canRest)

struct TrainingExerciseRateThresholdData {
    int32_t minRateValue = 0;  // in percent
    int32_t visualNumber = 0;
    sounds::SystemVoiceType voiceTypeOnChange = sounds::SystemVoiceType::None;
    // The percentage from which lines of concentration are shown; 0 for none.
    int32_t concentrationLineMinRateValue = 0;
};
RECORD(TrainingExerciseRateThresholdData, minRateValue, visualNumber, voiceTypeOnChange, concentrationLineMinRateValue)

struct TrainingFinalResultRankThresholdData {
    int32_t rankNumber = 0;
    sounds::SystemVoiceType voiceTypeOnChange = sounds::SystemVoiceType::None;
};
RECORD(TrainingFinalResultRankThresholdData, rankNumber, voiceTypeOnChange)

// Settings for how trainings show their numbers.
struct TrainingSystemConfigData {
    // Whether the result of a training is followed by the missions that have progressed.
    bool isEnabledTrainingResultMissionProgress = false;
    List<TrainingConditionStateThresholdData> conditionStateThresholdDataList;
    List<TrainingExerciseRateThresholdData> exerciseRateThresholdDataList;
    List<TrainingFinalResultRankThresholdData> finalResultRankThresholdDataList;

    TrainingConditionStateThresholdData GetConditionStateThresholdData(int64_t conditionValue) const;
    TrainingExerciseRateThresholdData GetExerciseRateThresholdData(int64_t rateValue) const;
    TrainingFinalResultRankThresholdData GetFinalResultRankThresholdData(int64_t rankNumber) const;
    // The highest entry that this value has reached. No value below the lowest.
    Optional<TrainingExerciseRateThresholdData> GetConcentrationLineThresholdData(int64_t rateValue) const;
};
RECORD(TrainingSystemConfigData, isEnabledTrainingResultMissionProgress, conditionStateThresholdDataList,
       exerciseRateThresholdDataList, finalResultRankThresholdDataList)

// Settings that only the client has: "Settings/SystemConfigs/ClientSystemConfigData.asset".
class ClientSystemConfigData : public Component {
public:
    TrainingSystemConfigData trainingData;
};

// Loads the settings when the game starts, and keeps them.
class ClientSystemConfigManager : public Singleton<ClientSystemConfigManager> {
public:
    const Ref<ClientSystemConfigData>& ConfigData() const { return configData; }
    Task<> InitializeAsync(CancellationToken token = {});

private:
    Ref<ClientSystemConfigData> configData;
};

}  // namespace engine_core::common_data
