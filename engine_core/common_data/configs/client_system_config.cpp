/*
 * Picks the display data for a training number from threshold lists in one settings asset, which
 * InitializeAsync loads and the manager keeps. The lookups share one search over a threshold
 * member passed as a pointer, so the lists may be in any order. Condition, exercise rate and final
 * rank fall back to the lowest entry, while the concentration lookup can return no value.
 * InitializeAsync has to finish before ConfigData() gives the loaded settings.
 */
#include "engine_core/common_data/configs/client_system_config.h"

#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "platform/objects/component_class.h"
#include "platform/scenes/scenes.h"

namespace engine_core::common_data {

COMPONENT(ClientSystemConfigData, trainingData)

namespace {

constexpr const char* Address = "Settings/SystemConfigs/ClientSystemConfigData.asset";

// Nothing reads this constant. Its initializer is there for the side effect of registering the
// callback.
[[maybe_unused]] const int startsAnew = Scenes::BeforeFirstScene([] { ClientSystemConfigManager::ReleaseInstance(); });

// The entry with the highest threshold that the value reaches. The first of equal ones counts.
template <class TEntry>
const TEntry* FindReached(const List<TEntry>& entries, int32_t TEntry::* threshold, int64_t value) {
    const TEntry* reached = nullptr;
    for (const TEntry& entry : entries) {
        // With thresholds 0, 50 and 80 and a value of 60, the entry of 80 is skipped and that of
        // 50 replaces that of 0.
        if (entry.*threshold > value) continue;
        if (!reached || entry.*threshold > reached->*threshold) reached = &entry;
    }
    return reached;
}

// Values below all thresholds count as the lowest.
template <class TEntry>
TEntry GetReached(const List<TEntry>& entries, int32_t TEntry::* threshold, int64_t value) {
    if (const TEntry* reached = FindReached(entries, threshold, value)) return *reached;
    // An empty list has no minimum to dereference, so it gives a default entry.
    return entries.IsEmpty() ? TEntry() : *std::ranges::min_element(entries, {}, threshold);
}

}  // namespace

TrainingConditionStateThresholdData TrainingSystemConfigData::GetConditionStateThresholdData(
    int64_t conditionValue) const {
    return GetReached(conditionStateThresholdDataList, &TrainingConditionStateThresholdData::minConditionValue,
                      conditionValue);
}

TrainingExerciseRateThresholdData TrainingSystemConfigData::GetExerciseRateThresholdData(int64_t rateValue) const {
    return GetReached(exerciseRateThresholdDataList, &TrainingExerciseRateThresholdData::minRateValue, rateValue);
}

TrainingFinalResultRankThresholdData TrainingSystemConfigData::GetFinalResultRankThresholdData(
    int64_t rankNumber) const {
    return GetReached(finalResultRankThresholdDataList, &TrainingFinalResultRankThresholdData::rankNumber, rankNumber);
}

Optional<TrainingExerciseRateThresholdData> TrainingSystemConfigData::GetConcentrationLineThresholdData(
    int64_t rateValue) const {
    List<TrainingExerciseRateThresholdData> entries = exerciseRateThresholdDataList;
    // Entries with 0 show no lines. If they stayed, a rate of 30 would reach such an entry. The
    // list is a copy, so the settings keep them.
    entries.RemoveAll([](const auto& entry) { return entry.concentrationLineMinRateValue <= 0; });
    auto reached = FindReached(entries, &TrainingExerciseRateThresholdData::concentrationLineMinRateValue, rateValue);
    return reached ? *reached : Optional<TrainingExerciseRateThresholdData>();
}

Task<> ClientSystemConfigManager::InitializeAsync(CancellationToken token) {
    configData = co_await addressables::TessaroAddressableManager::Instance().LoadAssetAsync<ClientSystemConfigData>(
        Address, token);
}

}  // namespace engine_core::common_data
