/*
 * Checks how a power is scaled by the rank of a position, and in what order the slots of a
 * formation are listed. The tests fill new containers by hand, so they need no loaded master data.
 */
#include "engine_core/master_data/battles/formations.h"

#include <gmock/gmock.h>

namespace engine_core::master_data {

TEST(FormationsTest, PowerDependsOnThePosition) {
    auto ranks = New<BattleFbPositionRankMasterContainer>();
    ranks->UpdateLocalData(New<BattleFbPositionRankMasterObject>(
        BattleFbPositionRankMasterValueObject{.id = 1, .rank = 1, .statusRate = 10000}));
    ranks->UpdateLocalData(New<BattleFbPositionRankMasterObject>(
        BattleFbPositionRankMasterValueObject{.id = 2, .rank = 2, .statusRate = 9000}));

    EXPECT_EQ(ranks->CalcPowerAtPosition(12345, 1), 12345);
    // 12345 * 9000 / 10000 is 11110.5, and the half must not be rounded up.
    EXPECT_EQ(ranks->CalcPowerAtPosition(12345, 2), 11110);
    EXPECT_EQ(ranks->CalcPowerAtPosition(12345, -1), 11110) << "unknown positions count as the worst";
    // 16777217 is 2^24 + 1, which a float can't hold, so even the full rate of 10000 gives one
    // less.
    EXPECT_EQ(ranks->CalcPowerAtPosition(16777217, 1), 16777216) << "both sides count in single precision";
}

TEST(FormationsTest, SlotsComeByTheirIndexes) {
    auto slots = New<BattleFbDeckFormationSlotMasterContainer>();
    // The rows go in as 5, 2, 9 and must come out as 2, 5, 9.
    for (int64_t index : {5, 2, 9}) {
        slots->UpdateLocalData(New<BattleFbDeckFormationSlotMasterObject>(BattleFbDeckFormationSlotMasterValueObject{
            .id = 100 + index, .mBattleFbDeckFormationId = 1, .index = index}));
    }
    auto found = slots->FindSlots(1);
    ASSERT_EQ(found.Count(), 3);
    EXPECT_EQ(found[0]->index, 2);
    EXPECT_EQ(found[2]->index, 9);
    EXPECT_TRUE(slots->FindSlots(2).IsEmpty());
}

}  // namespace engine_core::master_data
