#include "sandbox/battle_input.h"

#include <gmock/gmock.h>

#include "engine_core/master_data/battles/formations.h"
#include "sandbox/master_data.h"

using namespace sandbox;
using namespace engine_core::master_data;

TEST(SandboxMatch, WhoPlaysOutOfPositionHasLessPowerAsHeHasLessOfEverything) {
    constexpr int64_t usual = 10000;
    networking::BattleV2Chara keeper;
    keeper.mCharaId = 10011001;
    for (int64_t* status : StatusesOf(keeper)) *status = usual;
    int64_t least = usual;
    for (const auto& slot : Table<BattleFbDeckFormationSlotMasterContainer>().FindSlots(1)) {
        networking::BattleV2Chara placed = keeper;
        Place(placed, *slot);
        EXPECT_EQ(placed.combatPower, placed.atk);
        least = std::min(least, placed.combatPower);
    }
    EXPECT_LT(least, usual);
}
