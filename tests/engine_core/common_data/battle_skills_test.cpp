/*
 * Checks how skills raise a character's rank at positions, and how these raises are shown and
 * counted. The fixture fills the master tables with three positions and five ranks. PlaysAt then
 * gives the one character a starting rank and Skill adds a skill, both before the classes under
 * test look the rows up. A rank recorded in a match goes before what tables and skills would give.
 */
#include <gmock/gmock.h>

#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_data/skills/position_raises.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/battle/characters.h"

using namespace engine_core;
using namespace engine_core::common_data;
using namespace engine_core::master_data;
using networking::WrapperIntList;
using testing::ElementsAre;

namespace {

constexpr int64_t Keeper = 900;
constexpr int64_t Goal = 11, Centre = 8, Wing = 2;

struct BattleSkills : testing::Test {
    BattleSkills() {
        for (int64_t id : {Goal, Centre, Wing}) {
            Tables().BattleFbPositionMaster().UpdateLocalData(New<BattleFbPositionMasterObject>(
                BattleFbPositionMasterValueObject{.id = id, .type = id, .name = "P" + std::to_string(id)}));
        }
        for (int64_t rank = 1; rank <= 5; ++rank) {
            // Ranks 1 to 5 get the ids 11 to 15, the letters -, C, B, A and S, and a statusRate
            // from 2000 to 10000.
            Tables().BattleFbPositionRankMaster().UpdateLocalData(New<BattleFbPositionRankMasterObject>(
                BattleFbPositionRankMasterValueObject{.id = 10 + rank,
                                                      .rank = rank,
                                                      .name = std::string(1, "-CBAS"[rank - 1]),
                                                      .statusRate = rank * 2000}));
        }
    }
    ~BattleSkills() override { MasterManager::ReleaseInstance(); }

    void PlaysAt(int64_t position, int64_t rank) {
        Tables().BattleFbCharaPositionMatchingMaster().UpdateLocalData(New<BattleFbCharaPositionMatchingMasterObject>(
            BattleFbCharaPositionMatchingMasterValueObject{.id = ++lastId,
                                                           .mCharaId = Keeper,
                                                           .mBattleFbPositionId = position,
                                                           .mBattleFbPositionRankId = 10 + rank}));
    }
    // Adds a skill. If it names positions, it raises the character's rank there.
    WrapperIntList Skill(const std::string& positions = "", int64_t steps = 0, const std::string& caps = "") {
        // PlaysAt and Skill share one counter, so a skill's name depends on how many rows were
        // added before it: the first call in a test makes S1.
        int64_t id = ++lastId;
        Tables().AbilityMaster().UpdateLocalData(
            New<AbilityMasterObject>(AbilityMasterValueObject{.id = id,
                                                              .name = "S" + std::to_string(id),
                                                              .maxLevel = 3,
                                                              .combatPower = 7,
                                                              .combatPowerAddValue = 3,
                                                              .abilityType = positions.empty() ? 1 : 100002}));
        Tables().AbilityEffectMaster().UpdateLocalData(
            New<AbilityEffectMasterObject>(AbilityEffectMasterValueObject{.id = id,
                                                                          .effectType = 110001,
                                                                          .subEffectTypeList = positions,
                                                                          .powerValue = steps,
                                                                          .powerValueLimitList = caps}));
        Tables().AbilityCombinationMaster().UpdateLocalData(New<AbilityCombinationMasterObject>(
            AbilityCombinationMasterValueObject{.id = id, .mAbilityId = id, .mAbilityEffectId = id}));
        // The pair holds the skill's id and its level, here the highest.
        return {{id, 3}};
    }
    static int64_t RankAt(int64_t position, const List<WrapperIntList>& skills) {
        auto rank = PositionRaises(skills).FindRank(Keeper, position);
        return rank ? rank->rank : 0;
    }

    int64_t lastId = 0;
};

}  // namespace

TEST_F(BattleSkills, RaiseARankAsFarAsTheirCapsAllow) {
    WrapperIntList twoSteps = Skill("[2, 8, 8, 11]", 2, "[5, 3]");
    PlaysAt(Goal, 2);
    PlaysAt(Centre, 3);
    PlaysAt(Wing, 5);
    // Two steps up from 2 would be 4, but a cap of 3 stops it. Centre does go from 3 to 5, and
    // Wing stays at 5, the highest rank there is.
    EXPECT_EQ(RankAt(Goal, {twoSteps}), 3);
    EXPECT_EQ(RankAt(Centre, {twoSteps}), 5);
    EXPECT_EQ(RankAt(Wing, {twoSteps}), 5);
    EXPECT_EQ(RankAt(Wing, {}), 5);
}

TEST_F(BattleSkills, OpenPositionsThatTheirOwnerNeverPlayed) {
    WrapperIntList free = Skill("[2]", 1), capped = Skill("[2]", 3, "[4]"), plain = Skill(), broken = Skill("[2", 1);
    // A list without its closing bracket counts as naming no position: it opens nothing and throws
    // nothing.
    EXPECT_EQ(RankAt(Wing, {plain, broken}), 0);
    // A position never played counts from rank 1. capped goes first although it is listed last: 1
    // + 3 = 4, its limit, and free then makes it 5. In the order of the list, 1 + 1 = 2 and the
    // limit would end it at 4.
    EXPECT_EQ(RankAt(Wing, {free, capped}), 5);  // first up to the limit, then beyond it
}

// The match has been played with this rank, whatever his skills would make of it today.
TEST_F(BattleSkills, DontChangeTheRankOfAPlayerInAMatch) {
    Tables().CharaMaster().UpdateLocalData(
        New<CharaMasterObject>(CharaMasterValueObject{.id = Keeper, .parentMCharaId = Keeper, .cardType = "1"}));
    PlaysAt(Wing, 1);
    networking::BattleV2Chara member{
        .mCharaId = Keeper, .fbPosition = {.positionRank = 2}, .abilityList = {Skill("[2]", 3)}, .combatPower = 400};
    FormationCharacterData player(member);
    // The table and the skill would give 1 + 3 = 4, but the 2 recorded in the match stands.
    EXPECT_EQ(player.FindPositionRank(Wing)->rank, 2);
    // The recorded 400 already includes rank 2's statusRate of 4000 in 10000, so the full power is
    // 400 / 0.4 = 1000.
    EXPECT_EQ(player.CombatPower(), 1000);
}

TEST_F(BattleSkills, ShowEachPositionOnceWithTheRankOfAllTogether) {
    WrapperIntList plain = Skill(), first = Skill("[8, 2]", 1), second = Skill("[8]", 1), unknown{{12345, 1}};
    PlaysAt(Centre, 2);
    auto skills = OwnedBattleSkillData::ListOf({first, plain, second, unknown});
    std::vector<std::string> rows;
    for (const SkillData& row : DisplaySkills(skills, Keeper)) rows.push_back(row.name + " " + row.value);
    // The raises of S2 and S3 at P8 add up to 2 + 1 + 1 = 4, an A, in one row under the first
    // skill's name. P2 was never played, so it gets 1 + 1 = 2, a C. Skills that raise no rank
    // follow with their level, and the unknown id has no row.
    EXPECT_THAT(rows, ElementsAre("S2 P8 A", "S2 P2 C", "S1 Lv.3"));
    EXPECT_EQ(skills[0].Display().name, "S2 +1");
    EXPECT_EQ(DisplaySkills(skills, 0).Count(), 3);
    // The rate of 15000 means 1.5, and each part is rounded down before the levels are counted: 7
    // * 1.5 gives 10, and 3 * 1.5 gives 4 for each of the two levels above the first. Rounding
    // only the sum would give 19.
    EXPECT_EQ(skills[1].CalcCombatPower(15000), 10 + 4 * 2);
}
