#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_data/training/training_card_hands.h"

// The hands of a practice multiply what its cards give. The server reckons with these functions, and the show takes its
// result apart with them: what it counts up begins where the character was and ends where he is.
//
// Multipliers are factors, 1.0 for no hands; rates are ten-thousandths that add to them.
namespace engine_core::common_data {

// What the board adds when the last hand is played once more.
struct ExerciseLastSpurtBonusData {
    static constexpr int64_t AddsToMultiplier = 2;  // any other type multiplies it

    int64_t ratePer10000 = 0;
    int64_t rateType = 0;
};

// Of the first `count` hands.
double ComputeComboMultiplier(const List<TrainingCardHands::Bonus>& hands, int32_t count);
// As a reel shows it.
int64_t ComputeRatePercentage(double multiplier);

// With the bonus, as the server applies it and as the last reel shows it.
double ComputeLastSpurtMultiplier(double comboMultiplier, const ExerciseLastSpurtBonusData& bonus);
int64_t ComputeLastSpurtPercentage(double comboMultiplier, const ExerciseLastSpurtBonusData& bonus);

// Where the character stands once this part of the whole multiplier has been revealed.
CharacterStatus ComputeIntermediateStatus(const CharacterStatus& finalStatus, const CharacterStatus& preExerciseStatus,
                                          double partialMultiplier, double totalMultiplier);
// Where he is before any hand counts, and after the first one; none without hands.
Optional<CharacterStatus> ComputeBaseIntermediateStatus(const List<TrainingCardHands::Bonus>& hands,
                                                        const CharacterStatus& finalStatus,
                                                        const CharacterStatus& preExerciseStatus);
Optional<CharacterStatus> ComputeFirstReelIntermediateStatus(const List<TrainingCardHands::Bonus>& hands,
                                                             const CharacterStatus& finalStatus,
                                                             const CharacterStatus& preExerciseStatus);
// Where he would be without the last spurt's bonus.
CharacterStatus ComputePreLastSpurtStatus(const CharacterStatus& finalStatus, const CharacterStatus& preExerciseStatus,
                                          const ExerciseLastSpurtBonusData& bonus, double comboMultiplier);

}  // namespace engine_core::common_data
