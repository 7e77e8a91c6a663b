#include "engine_core/save_data/training_local_save_data.h"

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/networking/records/training/pending.h"
#include "engine_core/save_data/local_save_manager.h"

namespace engine_core::save_data {

using common_data::CharacterStatus;
using common_data::CharacterStatusType;
using common_data::TrainingEventType;
using common_data::TrainingProgressData;

void TrainingLocalSaveData::SaveRollDiceRequestData(const TrainingProgressData& progress,
                                                    const common_data::UserTrainingDiceData& dice) {
    TrainingEventType event = progress.eventData.currentEventType;
    // If this repeats an interrupted roll, it is stored like the original one.
    if (event == TrainingEventType::ResumeAtRolledDice) event = TrainingEventType::RollDice;
    rollDiceRequestData = {{.uTrainingPendingId = progress.pendingUId,
                            .characterMId = progress.currentTrainingProcessCharacterData->PlainCharacterMId(),
                            .turn = progress.turnData.elapsedTurnCountInScenario,
                            .timing = static_cast<int64_t>(progress.turnData.currentInTurnPhase),
                            .eventType = static_cast<int64_t>(event),
                            .rolledDiceMId = dice.masterData->MId(),
                            .rolledDiceNumber = dice.TotalRolledNumber()}};
}

bool TrainingLocalSaveData::HasInterruptedRoll(const networking::TrainingPending& pending,
                                               const networking::TrainingTrainingEvent& event) const {
    if (!rollDiceRequestData) return false;
    const TrainingRollDiceRequestSaveData& roll = *rollDiceRequestData;
    return roll.uTrainingPendingId == pending.uTrainingPendingId && roll.characterMId == pending.mCharaId &&
           roll.turn == pending.turn && roll.timing == pending.timing && roll.eventType == event.eventType &&
           pending.cardDiceList.Any(&networking::TrainingCardDice::mTrainingSugorokuDiceId, roll.rolledDiceMId);
}

void TrainingLocalSaveData::SaveLastSpurt(const TrainingProgressData& progress) {
    const auto& trainee = *progress.currentTrainingProcessCharacterData;
    const CharacterStatus& status = trainee.Status();
    prevLastSpurtCharaVariable = {{.mCharaId = trainee.PlainCharacterMId(),
                                   .atk = status[CharacterStatusType::Body],
                                   .param1 = status[CharacterStatusType::Stamina],
                                   .param2 = status[CharacterStatusType::Technique],
                                   .param3 = status[CharacterStatusType::Vision],
                                   .param4 = status[CharacterStatusType::Quickness],
                                   .param5 = status[CharacterStatusType::Power],
                                   .combatPower = trainee.CombatPower()}};
}

Optional<CharacterStatus> TrainingLocalSaveData::FindStatusAtLastSpurt(int64_t characterMId) const {
    if (!prevLastSpurtCharaVariable || prevLastSpurtCharaVariable->mCharaId != characterMId) return {};
    // The save file contains zeros for a missing record.
    CharacterStatus status = CharacterStatus::Of(*prevLastSpurtCharaVariable);
    return status.CalcSimpleSum() > 0 ? status : Optional<CharacterStatus>();
}

bool TrainingLocalSaveData::IsAdviceCharacterOn() {
    return LocalSaveManager::SaveData().IsAdviceCharacterOn;
}

bool TrainingLocalSaveData::IsAutoExchangeCardOn() {
    return LocalSaveManager::SaveData().IsAutoExchangeCardOn;
}

bool TrainingLocalSaveData::IsAutoRollDiceOn() {
    return LocalSaveManager::SaveData().IsAutoRollDiceOn;
}

void TrainingLocalSaveData::SetAdviceCharacterOn(bool isOn) {
    LocalSaveManager::SaveData().IsAdviceCharacterOn = isAdviceCharacterOn = isOn;
}

void TrainingLocalSaveData::SetAutoExchangeCardOn(bool isOn) {
    LocalSaveManager::SaveData().IsAutoExchangeCardOn = isAutoExchangeCardOn = isOn;
}

void TrainingLocalSaveData::SetAutoRollDiceOn(bool isOn) {
    LocalSaveManager::SaveData().IsAutoRollDiceOn = isAutoRollDiceOn = isOn;
}

}  // namespace engine_core::save_data
