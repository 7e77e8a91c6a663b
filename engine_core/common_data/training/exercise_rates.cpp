/*
 * Calculates how completed hands and the last spurt multiply a practice's gain, and which statuses
 * to show at each step. The factor of the hands comes first, and the bonus is then added to it or
 * multiplied with it. The steps go backwards from the final statuses: they take the share of the
 * gain that belongs to the part of the factor shown so far.
 */
#include "engine_core/common_data/training/exercise_rates.h"

#include "platform/data/number.h"

namespace engine_core::common_data {

namespace {

// A rate of 1500 divided by this is 0.15.
constexpr double Permyriad = 10000;

// The statuses after this share of the whole gain.
CharacterStatus Between(const CharacterStatus& before, const CharacterStatus& after, double part, double whole) {
    CharacterStatusValues values = before.Values();
    for (size_t i = 0; i < values.size(); ++i) {
        auto gain = static_cast<double>(after.Values()[i] - values[i]);
        // A gain from 100 to 131 with part 1 of 2 is 15.5, which rounds to the even 16 and gives
        // 116. Callers must not pass a whole of 0.
        values[i] += ToInt64(RoundHalfToEven(gain * part / whole));
    }
    return CharacterStatus(values);
}

}  // namespace

double ComputeComboMultiplier(const List<TrainingCardHands::Bonus>& hands, int32_t count) {
    List<TrainingCardHands::Bonus> first;
    // A count beyond the list takes all hands, and 0 takes none.
    for (int32_t i = 0; i < std::min(count, hands.Count()); ++i) first.Add(hands[i]);
    return TrainingCardHands::CalcComboMultiplierRaw(first);
}

int64_t ComputeRatePercentage(double multiplier) {
    return ToInt64(RoundHalfAwayFromZero(multiplier * 100));
}

double ComputeLastSpurtMultiplier(double comboMultiplier, const ExerciseLastSpurtBonusData& bonus) {
    auto rate = static_cast<double>(bonus.ratePer10000);
    // With a factor of 1.5 and a rate of 2000, adding gives 1.7 and multiplying gives 1.8.
    return bonus.rateType == ExerciseLastSpurtBonusData::AddsToMultiplier
               ? comboMultiplier + rate / Permyriad
               : comboMultiplier * (rate + Permyriad) / Permyriad;
}

// Fractions of added percentages are cut off; products are rounded.
int64_t ComputeLastSpurtPercentage(double comboMultiplier, const ExerciseLastSpurtBonusData& bonus) {
    if (bonus.rateType == ExerciseLastSpurtBonusData::AddsToMultiplier)
        return bonus.ratePer10000 / 100 + ComputeRatePercentage(comboMultiplier);
    // For a factor of 1.5 and a rate of 2050, this gives 180.75, rounded to 181. The added type
    // above gives 20 + 150 = 170.
    return ToInt64(RoundHalfAwayFromZero((static_cast<double>(bonus.ratePer10000) + Permyriad) * comboMultiplier /
                                         Permyriad * 100));
}

// If the hands have taken everything away, the final result is shown at once.
CharacterStatus ComputeIntermediateStatus(const CharacterStatus& finalStatus, const CharacterStatus& preExerciseStatus,
                                          double partialMultiplier, double totalMultiplier) {
    // This also keeps the division in `Between` away from 0.
    if (totalMultiplier <= 0) return finalStatus;
    return Between(preExerciseStatus, finalStatus, partialMultiplier, totalMultiplier);
}

Optional<CharacterStatus> ComputeBaseIntermediateStatus(const List<TrainingCardHands::Bonus>& hands,
                                                        const CharacterStatus& finalStatus,
                                                        const CharacterStatus& preExerciseStatus) {
    if (hands.IsEmpty()) return {};
    // Part 1 is the factor without hands. If the total is 1.5 and the whole gain is 60, 40 of it
    // is shown.
    return ComputeIntermediateStatus(finalStatus, preExerciseStatus, 1, ComputeComboMultiplier(hands, hands.Count()));
}

Optional<CharacterStatus> ComputeFirstReelIntermediateStatus(const List<TrainingCardHands::Bonus>& hands,
                                                             const CharacterStatus& finalStatus,
                                                             const CharacterStatus& preExerciseStatus) {
    if (hands.IsEmpty()) return {};
    return ComputeIntermediateStatus(finalStatus, preExerciseStatus, ComputeComboMultiplier(hands, 1),
                                     ComputeComboMultiplier(hands, hands.Count()));
}

CharacterStatus ComputePreLastSpurtStatus(const CharacterStatus& finalStatus, const CharacterStatus& preExerciseStatus,
                                          const ExerciseLastSpurtBonusData& bonus, double comboMultiplier) {
    auto rate = static_cast<double>(bonus.ratePer10000);
    bool isAdded = bonus.rateType == ExerciseLastSpurtBonusData::AddsToMultiplier;
    // Both sides are scaled by ten thousand. For a factor of 1.5 and a rate of 2000, the part is
    // 15000 of 17000 if added. If multiplied, it is 10000 of 12000, as the factor cancels out.
    double part = isAdded ? comboMultiplier * Permyriad : Permyriad;
    double whole = part + rate;
    return Between(preExerciseStatus, finalStatus, part, whole > 0 ? whole : 1);
}

}  // namespace engine_core::common_data
