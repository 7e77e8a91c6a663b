/*
 * Checks how a club's grade can change, how a grade's promotion and demotion places are split
 * among rooms, and how strong a shared team is. The first two tests pass plain values to OutcomeOf
 * and LinesOf. The third fills master tables first, builds a CommonTeamPower from them, and then
 * changes the same team step by step, so its later expectations depend on the earlier edits.
 * CanPlace is checked last, on the team those edits leave behind.
 */
#include "engine_core/common_data/guilds/league_rules.h"

#include "engine_core/master_data/characters/permanent_damage.h"
#include "engine_core/master_data/guilds/colosseum_events.h"
#include "tests/engine_core/common_data/made_up_data.h"

namespace engine_core::common_data {
namespace {

using networking::ColosseumShiftMatchInfo;

TEST(LeagueRules, APlayoffDecidesWhoPlaysInTheHigherGrade) {
    using enum PlayoffOutcome;
    // An after of 0 leaves the outcome to the results; another value is the grade already decided.
    // An opponent in grade 3 means own grade 2 plays to go up, one in grade 1 that it defends its
    // place.
    struct Case {
        int64_t own, after, opponent;
        List<int64_t> results;
        PlayoffOutcome outcome;
    };
    const std::vector<Case> cases = {
        {2, 0, 0, {}, None},
        {2, 2, 0, {}, None},
        {2, 3, 0, {}, Promoted},
        {2, 1, 0, {}, Relegated},
        {2, 0, 3, {99, 99, 99}, ToComeForPromotion},
        {2, 0, 1, {1, 2, 99}, ToComeForItsPlace},
        {2, 0, 3, {1, 11, 99}, Promoted},
        {2, 0, 3, {1, 3, 3}, Promoted},
        {2, 0, 3, {1, 2, 13}, NotPromoted},
        {2, 0, 1, {1, 2, 3}, Held},
        {2, 0, 1, {12, 2, 99}, Relegated},
        // The server's decision counts, whatever the results of the matches are.
        {2, 2, 3, {1, 1, 99}, NotPromoted},
        {2, 1, 1, {99}, Relegated},
    };
    for (size_t i = 0; i < cases.size(); ++i) {
        List<ColosseumShiftMatchInfo> playoff;
        // Each result becomes a match against the same opponent grade, so an empty list means
        // there is no playoff at all.
        for (int64_t result : cases[i].results) playoff.Add({.gradeNumber = cases[i].opponent, .result = result});
        EXPECT_EQ(OutcomeOf(cases[i].own, cases[i].after, playoff), cases[i].outcome) << "case " << i;
    }
}

TEST(LeagueRules, AGradeSharesWhoGoesUpAndDownAmongItsRooms) {
    auto lines = [](int64_t up, int64_t down, int64_t clubs) {
        // Both rank fields count clubs of the whole grade, while the lines found are ranks within
        // one room of eight.
        GradeLines found =
            LinesOf({.roomCapacity = 8, .promotionRankBottom = up, .demotionRankTop = down, .gradeCapacity = clubs});
        return std::pair<int, int>(found.lastUp, found.firstDown);
    };
    EXPECT_EQ(lines(2, 2, 8), std::pair(2, 7));
    // 32 clubs fill four rooms of 8, so 8 up and 8 down become 2 each: ranks 1 to 2 rise and 7 to
    // 8 fall, as 8 - 2 + 1 = 7.
    EXPECT_EQ(lines(8, 8, 32), std::pair(2, 7));
    // A count of -1 means nobody moves that way, and its line becomes 0.
    EXPECT_EQ(lines(-1, 8, 32), std::pair(0, 7));
    // A grade capacity of 0 must still give a usable line.
    EXPECT_EQ(lines(3, -1, 0), std::pair(1, 0));
    EXPECT_EQ(lines(-1, -1, 0), std::pair(0, 0));
}

struct CommonTeam : MadeUpData {};

TEST_F(CommonTeam, IsAsStrongAsItsPlayersAreWhereTheyStand) {
    using namespace master_data;
    for (int64_t place : {0, 1})
        Add(Tables().BattleFbDeckFormationSlotMaster(),
            {.id = place + 1, .mBattleFbDeckFormationId = 1, .mBattleFbPositionId = place + 5, .index = place});
    Add(Tables().BattleFbPositionRankMaster(), {.id = 1, .rank = 1, .statusRate = 10000});
    Add(Tables().BattleFbPositionRankMaster(), {.id = 2, .rank = 2, .statusRate = 5000});
    // Character 7 is matched to position 5 only. At position 6 he falls back to the rank with the
    // rate 5000, which halves his power.
    Add(Tables().BattleFbCharaPositionMatchingMaster(),
        {.id = 1, .mCharaId = 7, .mBattleFbPositionId = 5, .mBattleFbPositionRankId = 1});
    Add(Tables().CharaPermanentDamageRelationMaster(), {.id = 1,
                                                        .battleContentType = 51,
                                                        .battleContentMasterId = 9,
                                                        .damageMax = 100,
                                                        .mCharaPermanentDamageCorrectionId = 3});
    // A correction applies from its damage upwards, so 60 uses this row and leaves 20% of atk,
    // while 0 lies below it and changes nothing.
    Add(Tables().CharaPermanentDamageCorrectionMaster(),
        {.id = 1, .mCharaPermanentDamageCorrectionId = 3, .damage = 50, .paramStdMap = R"({"atk": 2000})"});

    CommonTeamPower power{.places = Tables().BattleFbDeckFormationSlotMaster(),
                          .positions = PositionTables::OfClient(),
                          .damage = PermanentDamage::OfColosseum(9),
                          .powerOf = [](const CharacterStatus& status, const auto&) { return status.CalcSimpleSum(); }};
    networking::BattleReserveFormationMemberSlotInfo slot{
        .isFilled = true, .uMasterId = 4, .charaVariable = {.mCharaId = 7, .atk = 1000, .combatPower = 1000}};
    networking::BattleReserveFormationMemberDeckInfo team;
    for (int64_t damage : {0, 60, 0}) {
        // The index is taken before the slot is added, so the players stand at 0, 1 and 2. Index 2
        // has no formation row.
        slot.slotIndex = team.slotList.Count();
        slot.permanentDamage = damage;
        team.slotList.Add(slot);
    }
    EXPECT_EQ(power.Of(team.slotList[0]), 1000);
    // The position passed in replaces the one of his slot: 1000 * 0.2 = 200 at position 5.
    EXPECT_EQ(power.Of(team.slotList[1], 5), 200);
    team.slotList[1].charaVariable.exParam1 = 300;
    EXPECT_EQ(power.Of(team.slotList[1], 5), 200) << "His owner's record doesn't have the shooting status";
    // In his own slot the second player stands at position 6, so he adds 1000 * 0.2 * 0.5 = 100.
    EXPECT_EQ(power.Of(team), 1000 + 100);  // the third player is on the bench
    team.slotList[1].isFilled = false;
    team.slotList[1].uMasterId = 0;
    EXPECT_EQ(power.Of(team), 1000);

    // Slot 1 was emptied above, so another user may take it. Slot 0 belongs to user 4, who may
    // change it himself; user 8 needs the last argument to be true.
    EXPECT_TRUE(CanPlace(team, 1, 8, false));
    EXPECT_FALSE(CanPlace(team, 0, 8, false));
    EXPECT_TRUE(CanPlace(team, 0, 4, false));
    EXPECT_TRUE(CanPlace(team, 0, 8, true));
    // That argument doesn't help where the team has no such slot.
    EXPECT_FALSE(CanPlace(team, 3, 4, true));
}

}  // namespace
}  // namespace engine_core::common_data
