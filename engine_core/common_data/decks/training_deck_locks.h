#pragma once

#include "engine_core/common_data/decks/training_support_deck.h"
#include "engine_core/common_data/skills/training_skill_data.h"

// Some places of the player's training decks open later than others. These tell how, in his language; none for an open
// one.
namespace engine_core::common_data {

Optional<std::string> FindSceneCardPlaceLock(int32_t place);
// Some open for trainees from a level on. Without a trainee they count as open.
Optional<std::string> FindEquipmentPlaceLock(int32_t place, const Ref<UserPlainCharacterData>& trainee);

// What the equipment does in the trainee's training: locked places do nothing.
List<Ref<UserAssistEquipmentData>> GetWorkingEquipment(const TrainingSupportDeck& boosterDeck,
                                                       const Ref<UserPlainCharacterData>& trainee);
List<TrainingSkillData> GetEquipmentSkills(const TrainingSupportDeck& boosterDeck,
                                           const Ref<UserPlainCharacterData>& trainee);

}  // namespace engine_core::common_data
