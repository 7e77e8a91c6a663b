#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/training/progress.h"

namespace engine_core::common_data {
class CharacterStatus;
class TrainingProgressData;
struct UserTrainingDiceData;
}  // namespace engine_core::common_data
namespace engine_core::networking {
struct TrainingPending;
}

namespace engine_core::save_data {

// A line of a story as it was shown.
struct AdvMessageLogSaveData {
    std::string speaker;
    std::string message;
    int32_t speakerId = 0;
};
RECORD(AdvMessageLogSaveData, speaker, message, speakerId)

ENUM(TessaroAdvAutoMode, Manual, AutoOnly, AutoAndFast, AutoAndSkip)

// A roll of the dice that was sent but not answered. After a restart the same numbers are rolled again.
struct TrainingRollDiceRequestSaveData {
    int64_t uTrainingPendingId = 0;
    int64_t characterMId = 0;
    int64_t turn = 0;
    int64_t timing = 0;
    int64_t eventType = 0;
    int64_t rolledDiceMId = 0;
    int64_t rolledDiceNumber = 0;
};
RECORD(TrainingRollDiceRequestSaveData, uTrainingPendingId, characterMId, turn, timing, eventType, rolledDiceMId,
       rolledDiceNumber)

// The data of a running training that have to be kept when pages change and when the game is restarted.
struct TrainingLocalSaveData {
    Optional<TrainingRollDiceRequestSaveData> rollDiceRequestData;
    Optional<networking::TrainingCharaVariable> prevLastSpurtCharaVariable;
    int64_t interruptedScenarioId = -1;
    TessaroAdvAutoMode currentAdvAutoMode = TessaroAdvAutoMode::Manual;
    List<AdvMessageLogSaveData> advMessageLogDataList = List<AdvMessageLogSaveData>::Empty();
    // These are copies. The ones that count belong to the whole save.
    bool isAdviceCharacterOn = true;
    bool isAutoExchangeCardOn = false;
    bool isAutoRollDiceOn = false;
    bool isNeedAutoModeCancelCheck = false;
    bool ignoreAdvAutoModeChange = false;

    // Call the first one before a roll is sent, and the second one when it has been answered. If the game ends in
    // between, the same roll is sent again.
    void SaveRollDiceRequestData(const common_data::TrainingProgressData& progress,
                                 const common_data::UserTrainingDiceData& dice);
    void ClearRollDiceRequestData() { rollDiceRequestData.Reset(); }
    bool HasInterruptedRoll(const networking::TrainingPending& pending,
                            const networking::TrainingTrainingEvent& event) const;

    // Stores the trainee's state at the beginning of his last spurt. A training that is continued then shows what the
    // spurt has brought.
    void SaveLastSpurt(const common_data::TrainingProgressData& progress);
    void ClearLastSpurt() { prevLastSpurtCharaVariable.Reset(); }
    // The trainee's statuses at that time. No value if they belong to another training.
    Optional<common_data::CharacterStatus> FindStatusAtLastSpurt(int64_t characterMId) const;

    static bool IsAdviceCharacterOn();
    static bool IsAutoExchangeCardOn();
    static bool IsAutoRollDiceOn();
    void SetAdviceCharacterOn(bool isOn);
    void SetAutoExchangeCardOn(bool isOn);
    void SetAutoRollDiceOn(bool isOn);
};
RECORD(TrainingLocalSaveData, rollDiceRequestData, prevLastSpurtCharaVariable, interruptedScenarioId,
       currentAdvAutoMode, advMessageLogDataList, isAdviceCharacterOn, isAutoExchangeCardOn, isAutoRollDiceOn,
       isNeedAutoModeCancelCheck, ignoreAdvAutoModeChange)

}  // namespace engine_core::save_data
