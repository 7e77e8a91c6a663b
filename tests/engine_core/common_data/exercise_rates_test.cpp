/*
 * Checks how training bonuses become a multiplier, a percentage and the status shown on the way
 * from the old value to the final one. The multiplier from the hands goes both into the percentage
 * and, as a share of the whole multiplier, into the status. Bonus values are in ten-thousandths,
 * so 5000 is a half.
 */
#include "engine_core/common_data/training/exercise_rates.h"

#include <gtest/gtest.h>

namespace engine_core::common_data {
namespace {

using enum master_data::TrainingCardHandCalculationType;

// Sets the first status and leaves the other six at 0, so one number describes a whole body.
CharacterStatus Body(int64_t value) {
    return CharacterStatus({value, 0, 0, 0, 0, 0, 0});
}

TEST(ExerciseRates, ClimbWithEachHandAndTakeTheStatusesAlong) {
    const List<TrainingCardHands::Bonus> hands{{Add, 2000}, {Multiply, 5000}, {Add, 1000}};
    // A count beyond the three hands takes them all.
    const double whole = ComputeComboMultiplier(hands, 99);
    // Additions are summed before anything is multiplied: (1 + 0.2 + 0.1) * 1.5 = 1.95. The
    // statuses share out the gain of 60 from 100 to 160: after one hand, 60 * 1.2 / 1.95 is about
    // 37, which gives 137.
    const int64_t percentages[]{100, 120, 180, 195}, statuses[]{131, 137, 155, 160};
    for (int32_t count = 0; count <= 3; ++count) {
        double part = ComputeComboMultiplier(hands, count);
        EXPECT_EQ(ComputeRatePercentage(part), percentages[count]);
        EXPECT_EQ(ComputeIntermediateStatus(Body(160), Body(100), part, whole), Body(statuses[count]));
    }
    // 112.5 is rounded up here, unlike the statuses below.
    EXPECT_EQ(ComputeRatePercentage(1.125), 113);
    // Halves are rounded to the nearest even number.
    EXPECT_EQ(ComputeIntermediateStatus(Body(5), Body(0), 1, 2), Body(2));
    // The gain is rounded and not the sum: -3.5 becomes -4, and 7 - 4 = 3. Rounding 3.5 itself
    // would give 4.
    EXPECT_EQ(ComputeIntermediateStatus(Body(0), Body(7), 1, 2), Body(3));
    // A whole of 0 gives the final status instead of a division by zero.
    EXPECT_EQ(ComputeIntermediateStatus(Body(160), Body(100), 1, 0), Body(160));
}

TEST(ExerciseRates, TheLastSpurtAddsOrMultiplies) {
    struct Case {
        ExerciseLastSpurtBonusData bonus;
        double hands;
        int64_t percentage, statusBefore;
    };
    // Type 2 adds, 1.5 + 0.5 = 2, and type 1 multiplies, 1.5 * 1.5 = 2.25. The status before the
    // spurt keeps the share of the hands: 100 + 60 * 1.5 / 2 = 145, or 100 + 60 * 1.5 / 2.25 =
    // 140.
    for (const Case& c : {Case{{5000, 2}, 1.5, 200, 145}, Case{{5000, 1}, 1.5, 225, 140}, Case{{0, 0}, 1.5, 150, 160},
                          Case{{0, 2}, 1, 100, 160}}) {
        EXPECT_EQ(ComputeLastSpurtPercentage(c.hands, c.bonus), c.percentage);
        EXPECT_EQ(ComputeRatePercentage(ComputeLastSpurtMultiplier(c.hands, c.bonus)), c.percentage);
        EXPECT_EQ(ComputePreLastSpurtStatus(Body(160), Body(100), c.bonus, c.hands), Body(c.statusBefore));
    }
    // A division by zero counts as a division by one.
    EXPECT_EQ(ComputePreLastSpurtStatus(Body(1), Body(0), {-10000, 1}, 1), Body(10000));
}

}  // namespace
}  // namespace engine_core::common_data
