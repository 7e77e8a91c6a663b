#pragma once

#include "engine_core/common_data/decks/training_support_deck.h"
#include "engine_core/common_data/skills/training_skill_data.h"

namespace engine_core::common_data {

// Some places in the player's training decks open later than others. Tells how, in the player's language.
struct TrainingDeckPlaceLock {
    std::string condition;  // short enough for the place
    std::string detail;
};

// No value for an open place.
Optional<TrainingDeckPlaceLock> FindSceneCardPlaceLock(int32_t place);
// Some places open when the trainee reaches a level. Without a trainee they count as open.
Optional<TrainingDeckPlaceLock> FindEquipmentPlaceLock(int32_t place, const Ref<UserPlainCharacterData>& trainee);

// The equipment that has an effect in the trainee's training. What lies in a locked place has none.
List<Ref<UserAssistEquipmentData>> GetWorkingEquipment(const TrainingSupportDeck& boosterDeck,
                                                       const Ref<UserPlainCharacterData>& trainee);
List<TrainingSkillData> GetEquipmentSkills(const TrainingSupportDeck& boosterDeck,
                                           const Ref<UserPlainCharacterData>& trainee);

}  // namespace engine_core::common_data
