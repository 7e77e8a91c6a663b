/*
 * Checks which edits a shared team of six places needs when a character enters, when two places
 * are exchanged or when a user withdraws, and what power, captain and health the team then shows.
 * The fixture holds the raw server record in one field, and Put writes into it. Enter and Swap
 * build a new CommonTeam from that record, ask it for a change and turn the answer into a short
 * text. The edits are not applied to the record, so expectations in a row start from the same team
 * until the next Put.
 */
#include "engine_core/common_data/guilds/common_team.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/guilds/league_rules.h"
#include "engine_core/master_data/characters/permanent_damage.h"
#include "tests/engine_core/common_data/made_up_data.h"

using namespace engine_core;
using namespace engine_core::common_data;
using namespace engine_core::master_data;

namespace {

// A team with a goalkeeper, three other players and two on the bench. Characters whose ids only differ in the last
// digit are the same person.
class TheCommonTeam : public MadeUpData {
protected:
    // Other becomes 2. League is the event id that is handed to CommonTeam and that the tiredness
    // rule refers to.
    enum : int64_t { Me = 1, Other, League = 5 };
    // The values are used directly as slot indices, so the order matters: whatever comes before
    // Bench starts the match, and Bench and LastBench are 4 and 5.
    enum Place : int32_t { Goal, Left, Middle, Right, Bench, LastBench };
    // Ids from here on are keepers, lower ones are forwards. Character 101 fits the goal, 31
    // doesn't.
    static constexpr int64_t KeeperIds = 100;

    TheCommonTeam() {
        Add(Tables().BattleFbPositionRankMaster(), {.id = 1, .statusRate = 10000});
        for (int64_t position : {1, 2}) {
            Add(Tables().BattleFbPositionMaster(), {.id = position, .categoryType = position == 1 ? 4 : 1});
        }
        // The formation describes the four starting places and has no rows for the bench. Index 0
        // asks for position 1, the keeper's, and the others for position 2.
        for (int64_t index = 0; index < 4; ++index) {
            Add(Tables().BattleFbDeckFormationSlotMaster(), {.id = index + 1,
                                                             .mBattleFbDeckFormationId = 1,
                                                             .mBattleFbPositionId = index == 0 ? 1 : 2,
                                                             .index = index});
        }
        // The slots are added in the order of their index, so that Put can use a Place as a
        // position in the list.
        for (int32_t i = Goal; i <= LastBench; ++i) {
            auto entry = i < Bench ? GuildBattleEntryType::StartingMember : GuildBattleEntryType::Draft;
            team.slotList.Add({.slotIndex = i, .entryType = static_cast<int64_t>(entry)});
        }
    }
    // Adds the master rows when an id is first used, so tests can name any number. The parent is
    // the id without its last digit: 11, 12 and 13 share parent 1 and count as one person, while
    // 21 has parent 2.
    Ref<FormationCharacterData> Character(int64_t id) {
        if (!Tables().CharaMaster().Contains(id)) {
            Add(Tables().CharaMaster(), {.id = id, .parentMCharaId = id / 10, .cardType = "1"});
            Add(Tables().BattleFbCharaPositionMatchingMaster(), {.id = id,
                                                                 .mCharaId = id,
                                                                 .mBattleFbPositionId = id >= KeeperIds ? 1 : 2,
                                                                 .mBattleFbPositionRankId = 1});
        }
        networking::CharaVariableBase record;
        record.id = record.mCharaId = id;
        record.uMasterId = Me;
        return New<FormationCharacterData>(New<UserTrainedCharacterData>(record));
    }
    // Overwrites whatever the slot held, including its owner. Combat power equals the id, so a
    // higher id is a stronger character.
    void Put(Place place, int64_t id, int64_t user = Me, int64_t damage = 0) {
        // Called for the table rows it adds; the returned character isn't needed here.
        Character(id);
        auto& slot = team.slotList[place];
        slot.isFilled = true;
        slot.uMasterId = user;
        slot.charaVariable.id = slot.charaVariable.mCharaId = id;
        slot.charaVariable.combatPower = id;
        slot.permanentDamage = damage;
    }
    // Describes a change: "12" adds character 12, "1>3" exchanges two places, and "-1" empties one. With "?", the
    // player is asked first.
    static std::string Text(const CommonTeamChange& change) {
        std::string text = change.conflict ? "?" : "";
        for (const auto& edit : change.edits) {
            std::string from = std::to_string(edit.slotIndex);
            // Type 1 shows who is added but not where, type 2 shows both places, and other types
            // show the place that is emptied.
            text += ' ' + (edit.operationType == 1   ? std::to_string(edit.masterId)
                           : edit.operationType == 2 ? from + '>' + std::to_string(edit.targetSlotIndex)
                                                     : '-' + from);
        }
        return text;
    }
    // Enters as Me, so characters that belong to Other don't count as the player's own.
    std::string Enter(int64_t id, Place place) {
        return Text(CommonTeam(team, League).Enter(Me, Character(id), place));
    }
    std::string Swap(Place from, Place to) { return Text(CommonTeam(team, League).Swap(from, to)); }

    networking::BattleReserveFormationMemberDeckInfo team;
};

TEST_F(TheCommonTeam, TakesNobodyTwice) {
    EXPECT_EQ(Enter(11, Left), " 11");
    Put(Left, 11);
    Put(Middle, 21);
    Put(Bench, 31);
    // He already stands on place 1, and place 3 is free, so one exchange is enough.
    EXPECT_EQ(Enter(11, Right), "? 1>3") << "he moves";
    EXPECT_EQ(Enter(11, Bench), "? 1>4") << "and whoever was there takes his place";
    // 11 and 12 may not both start. Place 4 is taken by 31, so 11 goes to the free place 5 before
    // 12 is added.
    EXPECT_EQ(Enter(12, Middle), "? 1>5 12") << "the same person goes to the bench";
    EXPECT_EQ(Enter(12, Left), " 12") << "or is replaced";
    EXPECT_EQ(Enter(12, LastBench), " 12") << "where anybody may sit";
    Put(LastBench, 12);
    // 12 now sits on place 5 and 31 on place 4, which leaves no room for 11. He is taken out
    // first, and then 12 moves from 5 to 2.
    EXPECT_EQ(Enter(12, Middle), "? -1 5>2") << "the bench is full";
    // An exchange of places 2 and 5 would bring 12 into the start beside 11. So 12 is removed, and
    // 21 moves to the empty place.
    EXPECT_EQ(Enter(21, LastBench), "? -5 2>5") << "the same person can't begin twice";
    Put(Goal, 101);
    // The exchange would put 31, a forward, into the goal. He is removed from place 4 first.
    EXPECT_EQ(Enter(101, Bench), "? -4 0>4") << "a forward doesn't become a keeper";
    Put(Left, 11, Other);
    EXPECT_EQ(Enter(13, Right), " 13") << "what others send is theirs";
}

TEST_F(TheCommonTeam, TellsWhatAChangeBringsInAll) {
    Put(Left, 50);
    Put(Middle, 30);
    Put(Bench, 40);
    // One object serves the whole test, because the record doesn't change after this.
    CommonTeam now(team, League);
    auto changeBy = [&](int64_t id, int64_t power, Place place) {
        // The character is wrapped again with the given power, which lets a test choose a power
        // other than the one in the record.
        return now.PowerChange(Me, New<FormationCharacterData>(Character(id)->TrainedCharacterData(), power), place);
    };
    EXPECT_EQ(changeBy(50, 50, Middle), 0) << "both only change places";
    // 40 comes in from the bench and 30 goes out, which makes 10.
    EXPECT_EQ(changeBy(40, 40, Middle), 10);
    // 51 is the same person as 50, so 50 leaves the start as well as 30: 60 - 50 - 30 = -20.
    EXPECT_EQ(changeBy(51, 60, Middle), -20) << "the other version leaves";
    // The bench adds nothing to the power.
    EXPECT_EQ(changeBy(70, 70, LastBench), 0);
}

TEST_F(TheCommonTeam, TurnsInACircleWhereTwoOfAPersonWouldBegin) {
    Put(Left, 11);
    Put(Middle, 21);
    Put(Bench, 12);
    EXPECT_EQ(Swap(Left, Middle), " 1>2");
    EXPECT_EQ(Swap(Bench, Left), " 4>1") << "they change places";
    // A plain exchange would let 11 and 12 start together. So 12 first takes the place of 11, who
    // goes to the bench, and then changes places with 21. In the end 21 is on the left, 12 in the
    // middle and 11 on the bench.
    EXPECT_EQ(Swap(Bench, Middle), "? 1>4 1>2");
    EXPECT_EQ(Swap(Middle, Bench), "? 1>4 1>2") << "whichever was dragged";
    // The same two steps, but the second exchange is with an empty place, so the left is free
    // afterwards.
    EXPECT_EQ(Swap(Bench, Right), "? 1>4 1>3") << "also to a free place";
    Put(Bench, 12, Other);
    // 12 belongs to another user now, so he may start beside 11 and a single exchange will do.
    EXPECT_EQ(Swap(Bench, Middle), " 4>2") << "everybody may send him";
}

TEST_F(TheCommonTeam, IsLedByTheStrongestAndTellsWhoIsTired) {
    // The rule is tied to League. With a maximum of 200, damage of 100 leaves half of the health.
    Add(Tables().CharaPermanentDamageRelationMaster(), {.id = 1,
                                                        .battleContentType = 51,
                                                        .battleContentMasterId = League,
                                                        .damageMax = 200,
                                                        .mCharaPermanentDamageCorrectionId = 1});
    Put(Left, 11, Other, 100);
    Put(Middle, 21, Other, 300);
    team.slotList[Middle].charaVariable.mCharaId = 999;  // a character that isn't in the tables
    Put(Right, 31, Other);
    team.combatPowerTotal = "1234";
    CommonTeam shown(team, League);
    // The total is read from the text in the record. The powers of the three players would add up
    // to 63.
    EXPECT_EQ(shown.CombatPower(), 1234);
    EXPECT_EQ(shown.Starters().CaptainIndex(), Right);
    EXPECT_EQ(shown.Places()[Left].health, 50);
    // Damage of 300 is beyond the maximum of 200, and health stops at 0 instead of going below it.
    EXPECT_EQ(shown.Places()[Middle].health, 0);
    EXPECT_TRUE(shown.Places()[Middle].IsEmpty());
    EXPECT_EQ(shown.CountOf(Other), 3) << "he has his place all the same";
    EXPECT_EQ(Text(shown.WithdrawAll(Other)), " -1 -2 -3") << "and can leave it";
    // If an event has no rules for tiredness, nobody is tired.
    EXPECT_EQ(CommonTeam(team, League + 1).Places()[Middle].health, 100);
}

}  // namespace
