#pragma once

#include "engine_core/common_data/characters/character_status_type.h"
#include "engine_core/common_data/decks/training_support_deck.h"

namespace engine_core::common_data {

// What counts when a training deck is put together by itself: the levels, or how much the exercise cards raise a
// status.
enum class TrainingSupportMainDeckAutoBuildType : int32_t {
    Level,
    StatusPower,
    StatusStamina,
    StatusTechnique,
    StatusBody,
    StatusQuickness,
    StatusVision,
};
// None for the level.
Optional<CharacterStatusType> StatusOf(TrainingSupportMainDeckAutoBuildType type);

// All characters and cards that the player can take along into a training.
struct TrainingDeckCandidates {
    List<Ref<UserPlainCharacterData>> characters = List<Ref<UserPlainCharacterData>>::Empty();
    List<Ref<UserSceneCardData>> sceneCards = List<Ref<UserSceneCardData>>::Empty();
    // Lent by others.
    List<Ref<UserPlainCharacterData>> friends = List<Ref<UserPlainCharacterData>>::Empty();
};

// The best of them for this trainee, in the main deck and the friend's. Places stay empty if there aren't enough, and
// locked ones always.
TrainingDeckData BuildBestTrainingDeck(TrainingSupportMainDeckAutoBuildType type,
                                       const Ref<UserPlainCharacterData>& trainee,
                                       const TrainingDeckCandidates& candidates);

// What the game recommends for the trainee: the best of it that the player can have now. If there is nothing, the best
// of all; whom and what he lacks is in it as nobody has it yet.
struct RecommendedTrainingDeck {
    TrainingDeckData deck;
    bool isComplete = false;
};
RecommendedTrainingDeck FindRecommendedTrainingDeck(const Ref<UserPlainCharacterData>& trainee,
                                                    const TrainingDeckCandidates& candidates);

}  // namespace engine_core::common_data
