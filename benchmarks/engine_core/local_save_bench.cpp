#include "benchmarks/figure.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/data/crypto.h"

namespace {

using namespace engine_core::save_data;

// The save of a player after a year.
LocalSaveData UsedSave() {
    LocalSaveData data;
    for (int64_t id = 0; id < 2000; ++id) {
        data.UserSaveData.ViewedUserAssistEquipmentIdList.Add(700'000'000 + id);
        data.MatchSaveData.EventMatchChallengedDataContainer.ChallengedDataList.Add({100'000 + id, 5000 + id / 10});
    }
    for (int32_t line = 0; line < 300; ++line) {
        data.TrainingSaveData.advMessageLogDataList.Add(
            {"Captain", "We have trained for this since spring. Nobody will stop us today!", 10'001'001 + line});
    }
    return data;
}

// Everything that a save needs, except for writing to the disk, whose speed depends on the machine.
void PrepareSave(benchmark::State& state) {
    LocalSaveData data = UsedSave();
    LocalSaveSetting setting;
    for (auto _ : state) {
        std::string content = platform::WriteJson(data);
        benchmark::DoNotOptimize(platform::EncryptAes(content, setting.saveKey.key, setting.saveKey.iv));
    }
}

const benchmarks::Milliseconds prepareSave("saves/main_without_flush", 2, PrepareSave);

}  // namespace
