/*
 * Puts a few made-up rows into the master tables and asks each table the questions that the game
 * asks, both with keys that match and with keys that don't. The rows of one block stay in the
 * tables for the following ones, so the blocks use tables of their own. Times are passed in as
 * arguments, so no result depends on the clock.
 */
#include "engine_core/master_data/characters/battle_traits.h"
#include "engine_core/master_data/characters/sizes.h"
#include "engine_core/master_data/decks/deck_formats.h"
#include "engine_core/master_data/decks/tactics.h"
#include "engine_core/master_data/economy/stamina.h"
#include "engine_core/master_data/events/festivals.h"
#include "engine_core/master_data/events/hunts.h"
#include "tests/engine_core/common_data/made_up_data.h"

namespace engine_core::master_data {

struct TableQuestions : common_data::MadeUpData {};

// If there is no row, the answer is null or empty.
TEST_F(TableQuestions, AreAnswered) {
    Add(Tables().StaminaAdditionMaster(), {.id = 1, .mStaminaId = 2, .adminTagId = 7, .additionValue = 30});
    EXPECT_EQ(Tables().StaminaAdditionMaster().FindByTag(7, 2)->additionValue, 30);
    // The 1 is the id of the row and not its stamina, so a search that mixed up the two would find
    // something here.
    EXPECT_FALSE(Tables().StaminaAdditionMaster().FindByTag(7, 1));

    Add(Tables().HuntTimetableMaster(), {.id = 4, .mHuntId = 9, .startAt = "2020-01-01 00:00:00"});
    EXPECT_EQ(Tables().HuntTimetableMaster().FindByHunt(9)->id, 4);
    EXPECT_FALSE(Tables().HuntTimetableMaster().FindByHunt(4));

    // A match is coming soon from one day before its start.
    HuntTimetableMasterValueObject cup{.startAt = "2026-03-10 12:00:00", .endAt = "2026-03-12 12:00:00"};
    // The start is at noon on the 10th, so the cup is coming soon from noon on the 9th. Midnight
    // on the 9th is twelve hours too early, and midnight on the 10th is within the day.
    EXPECT_FALSE(cup.IsInHeldOrComingSoon(DateTime(2026, 3, 9)));
    EXPECT_TRUE(cup.IsInHeldOrComingSoon(DateTime(2026, 3, 10)) && !cup.IsInHeld(DateTime(2026, 3, 10)));
    EXPECT_FALSE(cup.IsInHeldOrComingSoon(DateTime(2026, 3, 13)));

    for (int64_t type : {1, 2}) {
        Add(Tables().FestivalMaster(), {.id = type, .type = type});
        Add(Tables().FestivalTimetableMaster(),
            {.id = type, .mFestivalId = type, .startAt = "2026-01-01 00:00:00", .deadlineAt = "2026-02-01 00:00:00"});
    }
    auto open = [](int32_t month) {
        return Tables().FestivalTimetableMaster().FindOpenOnes(DateTime(2026, month, 10)).Count();
    };
    // Both timetables have the same times, but only one counts, so the type of the festival
    // matters as well as the date.
    EXPECT_EQ(open(1), 1);
    EXPECT_EQ(open(3), 0);

    // The second unit is added first and gets the smaller id, 1. So neither the order of adding
    // nor the ids can put unit 1 in front, only its number.
    for (int64_t number : {2, 1}) {
        Add(Tables().DeckTacticsDetailMaster(), {.id = 3 - number, .mDeckTacticsId = 5, .unitNumber = number});
        Add(Tables().DeckUnitRoleOperationMaster(), {.id = number, .mDeckUnitRoleId = 6, .isDefault = number == 2});
    }
    EXPECT_EQ(Tables().DeckTacticsDetailMaster().FindByTactics(5).First()->unitNumber, 1);
    EXPECT_EQ(Tables().DeckUnitRoleOperationMaster().FindDefault(6)->id, 2);
    EXPECT_FALSE(Tables().DeckUnitRoleOperationMaster().FindDefault(5));

    Add(Tables().DeckFormatConditionMaster(), {.id = 8, .mDeckFormatId = 2, .operatorType = "MAX_DUPLICATE"});
    EXPECT_EQ(Tables().DeckFormatConditionMaster().FindByOperator(2, "MAX_DUPLICATE")->id, 8);
    EXPECT_FALSE(Tables().DeckFormatConditionMaster().FindByOperator(2, "EQ"));

    Add(Tables().CharaAbilityMotionMaster(), {.id = 1,
                                              .parentMCharaId = 3,
                                              .mAbilityId = 4,
                                              .totalDurationMilliseconds = 500,
                                              .hitTimingMilliseconds = 900});
    // A hit can't come after the end of its motion, so the 900 is cut to the duration of 500.
    EXPECT_EQ(Tables().CharaAbilityMotionMaster().FindTiming(3, 4)->hit, 500);
    EXPECT_FALSE(Tables().CharaAbilityMotionMaster().FindTiming(4, 3));

    EXPECT_EQ(SizeToString(5), "LL");
    EXPECT_EQ(SizeToString(10), "SP0022");
    EXPECT_EQ(SizeToString(0), "");
}

}  // namespace engine_core::master_data
