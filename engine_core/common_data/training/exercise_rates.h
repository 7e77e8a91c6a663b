#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_data/training/training_card_hands.h"

// Completed hands multiply the result of a practice. The server uses these functions to calculate the result, and the
// client to show it in steps, from the statuses before the practice to those after it.
//
// Multipliers are factors, with 1.0 for no hands. Rates are in ten-thousandths and are added to them.
namespace engine_core::common_data {

// The board's bonus for playing the last hand once more.
struct ExerciseLastSpurtBonusData {
    static constexpr int64_t AddsToMultiplier = 2;  // any other type multiplies it

    int64_t ratePer10000 = 0;
    int64_t rateType = 0;
};

// The factor of the first `count` hands together.
double ComputeComboMultiplier(const List<TrainingCardHands::Bonus>& hands, int32_t count);
// The percentage that a reel shows for this factor.
int64_t ComputeRatePercentage(double multiplier);

// The factor with the bonus included, as the server uses it and the last reel shows it.
double ComputeLastSpurtMultiplier(double comboMultiplier, const ExerciseLastSpurtBonusData& bonus);
int64_t ComputeLastSpurtPercentage(double comboMultiplier, const ExerciseLastSpurtBonusData& bonus);

// The character's statuses at the moment when this part of the factor has been shown.
CharacterStatus ComputeIntermediateStatus(const CharacterStatus& finalStatus, const CharacterStatus& preExerciseStatus,
                                          double partialMultiplier, double totalMultiplier);
// His statuses before any hand counts, and after the first one. No value without hands.
Optional<CharacterStatus> ComputeBaseIntermediateStatus(const List<TrainingCardHands::Bonus>& hands,
                                                        const CharacterStatus& finalStatus,
                                                        const CharacterStatus& preExerciseStatus);
Optional<CharacterStatus> ComputeFirstReelIntermediateStatus(const List<TrainingCardHands::Bonus>& hands,
                                                             const CharacterStatus& finalStatus,
                                                             const CharacterStatus& preExerciseStatus);
// His statuses without the bonus of the last spurt.
CharacterStatus ComputePreLastSpurtStatus(const CharacterStatus& finalStatus, const CharacterStatus& preExerciseStatus,
                                          const ExerciseLastSpurtBonusData& bonus, double comboMultiplier);

}  // namespace engine_core::common_data
