#pragma once

#include "engine_core/common_data/characters/character_status_type.h"
#include "engine_core/common_data/decks/training_support_deck.h"

namespace engine_core::common_data {

// What matters when the game builds a training deck: the levels, or how much the practice cards raise a status.
enum class TrainingSupportMainDeckAutoBuildType : int32_t {
    Level,
    StatusPower,
    StatusStamina,
    StatusTechnique,
    StatusBody,
    StatusQuickness,
    StatusVision,
};
// The status that matters; no value if it is the level.
Optional<CharacterStatusType> StatusOf(TrainingSupportMainDeckAutoBuildType type);

// All characters and cards that the player can take into a training.
struct TrainingDeckCandidates {
    List<Ref<UserPlainCharacterData>> characters = List<Ref<UserPlainCharacterData>>::Empty();
    List<Ref<UserSceneCardData>> sceneCards = List<Ref<UserSceneCardData>>::Empty();
    // Lent by others.
    List<Ref<UserPlainCharacterData>> friends = List<Ref<UserPlainCharacterData>>::Empty();
};

// The best deck for this trainee from these candidates, with a borrowed character. Places stay empty if there aren't
// enough candidates. Locked places always stay empty.
TrainingDeckData BuildBestTrainingDeck(TrainingSupportMainDeckAutoBuildType type,
                                       const Ref<UserPlainCharacterData>& trainee,
                                       const TrainingDeckCandidates& candidates);

// The deck that the game recommends for a trainee. It is the best one of those that the player can build now, or the
// best of all if he can build none. Then it also contains cards that he doesn't have.
struct RecommendedTrainingDeck {
    TrainingDeckData deck;
    bool isComplete = false;
};
RecommendedTrainingDeck FindRecommendedTrainingDeck(const Ref<UserPlainCharacterData>& trainee,
                                                    const TrainingDeckCandidates& candidates);

}  // namespace engine_core::common_data
