#include "engine_core/save_data/training_local_save_data.h"

#include "engine_core/save_data/local_save_manager.h"

namespace engine_core::save_data {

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
