/*
 * Checks how the networking records turn raw values from replies into values that the game uses:
 * numbers sent as text, several ids packed into one number, plain integer lists, optional lists
 * and dates. A record is either filled field by field or parsed with ReadJson, and then its
 * getters are compared with the expected results. The tests share no state, so they can run in any
 * order.
 */
#include <gtest/gtest.h>

#include "engine_core/common_data/decks/unit_character_position_type.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/in_games/battle/battle_team_side_type.h"
#include "engine_core/networking/endpoints/gacha.h"
#include "engine_core/networking/prize_sums.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/decks.h"
#include "engine_core/networking/records/item_container.h"
#include "engine_core/networking/records/rankings/entries.h"
#include "engine_core/networking/records/shop.h"
#include "engine_core/networking/records/training/pending.h"
#include "engine_core/networking/records/training/rewards.h"
#include "platform/data/date_time.h"
#include "platform/data/json.h"

namespace engine_core::networking {
namespace {

using common_data::TrainingSectionProgressStateType;
using common_data::UnitCharacterPositionType;
using in_games::BattleTeamSideType;

TEST(Records, ReadNumbersThatTravelAsText) {
    // What can't be read counts as 0: an empty text, a fraction, and 9223372036854775808, which is
    // one more than an int64_t can hold. A leading blank is accepted.
    for (auto [text, number] : std::initializer_list<std::pair<const char*, int64_t>>{
             {"", 0}, {"12345678901234", 12345678901234}, {"12.5", 0}, {" 42", 42}, {"9223372036854775808", 0}}) {
        DeckBase deck;
        deck.combatPower = text;
        EXPECT_EQ(deck.CombatPowerAsLong(), number) << text;
    }
}

TEST(Records, ReadUnitsOutOfTheirCombinedNumber) {
    // 12003 is 12 * 1000 + 3, so role 12 and unit 3. 105 stays whole as a unit with role 0, while
    // 7 gives -1 for both.
    for (auto [combined, unit, role] :
         std::initializer_list<std::array<int64_t, 3>>{{12003, 3, 12}, {2001, 1, 2}, {105, 105, 0}, {7, -1, -1}}) {
        BattleV2Chara character;
        character.unitNumber = combined;
        EXPECT_EQ(character.GetUnitNumber(), unit) << combined;
        EXPECT_EQ(character.GetUnitRoleMId(), role) << combined;
    }
    // The groups of three digits change their meaning with the length: in 2005 the thousands are
    // the role, but in 3012004 they are the operation and the role stands in the millions.
    for (auto [combined, role, operation, unit] :
         std::initializer_list<std::array<int64_t, 4>>{{2005, 2, 0, 5}, {3012004, 3, 12, 4}}) {
        // The combined number is the fourth entry of the list.
        WrapperIntList element{{2, 77, 1, combined}};
        EXPECT_EQ(DeckBase::GetVersusEnemyDeckUnitRoleMId(element), role);
        EXPECT_EQ(DeckBase::GetVersusEnemyDeckUnitRoleOperationMId(element), operation);
        EXPECT_EQ(DeckBase::GetVersusEnemyUnitNumber(element), unit);
    }
    // The number can also be passed directly. Unlike 2005 and 3012004, 12345 is refused with an
    // error.
    EXPECT_THROW(DeckBase::GetVersusEnemyDeckUnitRoleMId(12345), ArgumentError);
    // An empty slot has only two entries. The getters must return 0 both for the id of -1 and for
    // the combined number, whose entry doesn't exist.
    WrapperIntList empty{{0, -1}};
    EXPECT_EQ(DeckBase::GetCharacterUId(empty), 0);
    EXPECT_EQ(DeckBase::GetVersusEnemyUnitNumber(empty), 0);
}

TEST(Records, GroupTheMembersOfAVersusDeck) {
    DeckBase deck;
    // Entry 1 is the id, entry 2 the position and entry 3 the combined number. So 10 and 11 belong
    // to unit 1 and 12 to unit 2, and the second element is an empty slot.
    deck.memberIdList = {{{2, 10, 1, 1001}}, {{0, -1}}, {{2, 11, 2, 1001}}, {{2, 12, 1, 1002}}};
    auto units = deck.GetVersusEnemyDeckUnitObjectTable(false);
    ASSERT_EQ(units.Count(), 2);
    EXPECT_EQ(units[1][UnitCharacterPositionType::SubCaptain]->l[1], 11);
    // Unit 2 has a member in position 1 only. Asking for an absent position gives null and doesn't
    // throw.
    EXPECT_EQ(units[2][UnitCharacterPositionType::SubCaptain], nullptr);
    // With true, the empty slot counts too and adds a third group to units 1 and 2.
    EXPECT_EQ(deck.GetVersusEnemyDeckUnitObjectTable(true).Count(), 3);
}

TEST(Records, FindTheSidesOfABattle) {
    // Player 1 has type 2 and player 2 has type 1, so the two orders differ on purpose. The second
    // character lacks tableType and roleNumber, which therefore appear as 0 in the report, where
    // each entry holds tableType, id and roleNumber.
    auto battle = ReadJson<BattleV2ClientData>(R"({
        "playerList": [{"playerIndex": 1, "playerType": 2}, {"playerIndex": 2, "playerType": 1}],
        "charaList": [{"id": 5, "playerIndex": 1, "tableType": 3, "roleNumber": 1}, {"id": 6, "playerIndex": 2}]})");
    EXPECT_EQ(battle.GetPlayerTeamSide(), BattleTeamSideType::Left);
    EXPECT_EQ(battle.GetPlayerLookup().Count(), 2);
    EXPECT_EQ(battle.GetTeamCharacters(BattleTeamSideType::Right).First()->id, 6);
    // The sides in the report depend on the types of the players, not on their order.
    EXPECT_EQ(WriteJson(battle.CreateBattleRoleList()), R"([{"l":[0,6,0]},{"l":[3,5,1]}])");
    // Now both characters have the id 5. A lookup by id can't hold both, so it must throw.
    battle.charaList.Last().id = 5;
    EXPECT_THROW(battle.GetCharacterLookup(), ArgumentError);
}

TEST(Records, TellTheStateOfATrainingsSection) {
    // State 1 is a success though the section isn't the current one, and 3 is a failure though it
    // is. For state 2 the flag decides whether the section is running or hasn't begun.
    for (auto [state, current, expected] :
         std::initializer_list<std::tuple<int64_t, bool, TrainingSectionProgressStateType>>{
             {1, false, TrainingSectionProgressStateType::EndSuccess},
             {3, true, TrainingSectionProgressStateType::EndFail},
             {2, true, TrainingSectionProgressStateType::Progressing},
             {2, false, TrainingSectionProgressStateType::BeforeStart}}) {
        TrainingGoal goal;
        goal.state = state;
        EXPECT_EQ(goal.GetProgressStateType(current), expected);
    }
}

TEST(Records, TellWhatACoachGave) {
    // The effect of a super coach goes before that of a coach: 2 and 3 give 3, and then IsCoach is
    // false. With neither, the effect is -1.
    for (auto [coach, superCoach, effect, isCoach] : std::initializer_list<std::tuple<int64_t, int64_t, int64_t, bool>>{
             {2, 0, 2, true}, {2, 3, 3, false}, {0, 0, -1, false}}) {
        TrainingCoachReward reward;
        reward.coachEffectNumber = coach;
        reward.superCoachEffectNumber = superCoach;
        EXPECT_EQ(reward.GetEffectNumber(), effect);
        EXPECT_EQ(reward.IsCoach(), isCoach);
    }
    auto reward =
        ReadJson<TrainingCoachReward>(R"({"abilityFluctuationList": [{"level": 0}, {"level": 1}, {"level": 3}]})");
    // Level 0 doesn't count as a new skill, so two of the three remain.
    EXPECT_EQ(reward.GetNewBattleSkills().Count(), 2);
}

TEST(Records, LockLaterStepsOfAnOffer) {
    List<BillingRewardBonusDetail> steps(3);
    for (int i = 0; i < 3; i++) {
        steps[i].stepGroup = 1;
        steps[i].stepNumber = i + 1;
    }
    // Captures the steps by reference, so that the second call sees the changed buyCount. A step
    // stays locked until the one before it in its group is bought: buying step 1 opens step 2, but
    // not step 3.
    auto locked = [&] {
        return std::array{steps[0].IsStepUpLocked(steps), steps[1].IsStepUpLocked(steps),
                          steps[2].IsStepUpLocked(steps)};
    };
    EXPECT_EQ(locked(), (std::array{false, true, true}));
    steps[0].buyCount = 1;
    EXPECT_EQ(locked(), (std::array{false, false, true}));
}

TEST(Records, TellAnAbsentListFromAnEmptyOne) {
    // A missing contentListList means that something is pending, an empty one that nothing is. The
    // parser must therefore keep the two apart.
    EXPECT_TRUE(ReadJson<GachaExecuteAPIResponse>("{}").HasPendingInfo());
    EXPECT_FALSE(ReadJson<GachaExecuteAPIResponse>(R"({"contentListList": []})").HasPendingInfo());
}

TEST(Records, ReadTheEndOfATag) {
    NativeApiTag tag;
    // A tag without an end has the earliest possible date, not an error.
    EXPECT_EQ(tag.ExpireAtDateTime(), DateTime::Min());
    tag.expireAt = "2025-03-01 12:00:00";
    EXPECT_EQ(tag.ExpireAtDateTime(), DateTime(2025, 3, 1, 12));
}

TEST(Records, KnowOnlyNamedPositions) {
    RankDeckChara character;
    character.roleNumber = 5;
    // 5 has no name in the enum and must become None instead of being cast to an unnamed value.
    EXPECT_EQ(character.PositionType(), UnitCharacterPositionType::None);
    character.roleNumber = 2;
    EXPECT_EQ(character.PositionType(), UnitCharacterPositionType::SubCaptain);
}

TEST(Prizes, AddUpUnlessTheyAreSingleThings) {
    List<PrizeJsonWrap> prizes = {{.type = "point", .args = {.mPointId = 7, .value = 10}},
                                  {.type = "chara", .args = {.mCharaId = 5, .value = 1}},
                                  {.type = "charaPiece", .args = {.pieceMCharaId = 5, .value = 3}},
                                  {.type = "charaPiece", .args = {.pieceMCharaId = 6, .value = 4}}};
    // Adds a copy, so that the list isn't read while it grows. Afterwards each prize is there
    // twice.
    prizes.AddRange(List<PrizeJsonWrap>(prizes));
    std::vector<int64_t> values;
    for (const PrizeJsonWrap& prize : AddUp(prizes)) values.push_back(prize.args.value);
    // Points become 10 + 10 = 20, and pieces are summed for each character: 3 + 3 = 6 and 4 + 4 =
    // 8. Sums stand where their prize came first. The character isn't summed, so its second copy
    // follows at the end with its own 1.
    EXPECT_EQ(values, (std::vector<int64_t>{20, 1, 6, 8, 1}));
}

}  // namespace
}  // namespace engine_core::networking
