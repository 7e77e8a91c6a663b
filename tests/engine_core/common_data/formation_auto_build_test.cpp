/*
 * Checks that the automatic line-up picks the players who are worth most together, how ties are
 * settled, and that the captaincy follows a person through changes of place. The fixture sets up
 * one formation with three places. AddPlayer brings players into the user's data by way of a
 * server reply, and Best builds a line-up from that data and returns the character ids in the
 * order of the places.
 */
#include "engine_core/common_data/decks/formation_auto_build.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/configs/server_config_data.h"
#include "tests/engine_core/common_data/made_up_data.h"

using namespace engine_core;
using namespace engine_core::common_data;
using namespace engine_core::master_data;

namespace {

// A team with a goalkeeper and two other players.
class TheBestTeam : public MadeUpData {
protected:
    // One number serves as position id, slot id and slot index, so the places count from 1.
    enum Position { Keeper = 1, Midfielder, Forward };

    TheBestTeam() {
        Add(Tables().BattleFbPositionRankMaster(), {.id = 1, .statusRate = 10000});
        Add(Tables().BattleFbPositionRankMaster(), {.id = 2, .statusRate = 5000});
        for (auto [position, line] : {std::pair(Keeper, 4), {Midfielder, 2}, {Forward, 1}}) {
            Add(Tables().BattleFbPositionMaster(), {.id = position, .categoryType = line});
            Add(Tables().BattleFbDeckFormationSlotMaster(),
                {.id = position, .mBattleFbDeckFormationId = 1, .mBattleFbPositionId = position, .index = position});
        }
        // Formation 1 is the one that the slot rows above belong to.
        team.SetFormation(1);
    }
    // Adds a player with these positions. Elsewhere, he is worth half.
    void AddPlayer(networking::CharaVariableBase player, std::initializer_list<Position> positions) {
        // The player's own id is also the id of his character and of its parent, so two players
        // here are different people.
        player.mCharaId = player.id;
        Add(Tables().CharaMaster(), {.id = player.id, .parentMCharaId = player.id, .cardType = "1"});
        for (Position position : positions) {
            // The id is made from player and position to keep the rows apart: player 11 as a
            // forward gets row 113.
            Add(Tables().BattleFbCharaPositionMatchingMaster(), {.id = player.id * 10 + position,
                                                                 .mCharaId = player.id,
                                                                 .mBattleFbPositionId = position,
                                                                 .mBattleFbPositionRankId = 1});
        }
        // Going through a reply fills the same table that Best reads.
        networking::AppAPIResponseBase reply;
        reply.itemContainer.Emplace().charaVariable = {player};
        User().UpdateFromEveryReply(reply);
    }
    // An empty list means that no line-up could be built. Otherwise the ids stand as keeper,
    // midfielder, forward.
    List<int64_t> Best() {
        auto best = BuildBestFormation(team, User().TrainedCharacterDataTable().DataList());
        return best ? best->CharacterMIds() : List<int64_t>::Empty();
    }

    Formation team;
};

TEST_F(TheBestTeam, IsLedByWhoeverLedItInAnotherVersion) {
    // Here the parent is the id without its last digit, so 11 and 12 are two versions of one
    // person.
    auto player = [&](int64_t id) {
        Add(Tables().CharaMaster(), {.id = id, .parentMCharaId = id / 10, .cardType = "1"});
        networking::CharaVariableBase record;
        record.id = record.mCharaId = id;
        return New<FormationCharacterData>(New<UserTrainedCharacterData>(record));
    };
    team.Place(1, player(11));
    team.Place(2, player(21));
    // 12 pushes 21 out of place 2, and as the same person can't play twice, 11 leaves place 1. The
    // captaincy passes from 11 to 12.
    team.Place(2, player(12));
    EXPECT_FALSE(team.Slots()[1].character);
    EXPECT_EQ(team.CaptainIndex(), 2);
    // The captain stays the same if he changes places with another player.
    team.Place(1, player(21));
    // 21 is on place 1 and is put where 12 stands, so the two change places and 12 leads from
    // place 1.
    team.Place(2, team.Slots()[1].character);
    EXPECT_EQ(team.CaptainIndex(), 1);
}

// Both are worth the same on each place. The forward's place is filled first, with the player whom the server prefers
// there.
TEST_F(TheBestTeam, TellsEqualsApart) {
    AddPlayer({.id = 10}, {Keeper});
    // Both players have 400 points in all, only spread differently, so either arrangement has the
    // same value.
    AddPlayer({.id = 11, .atk = 100, .param5 = 300}, {Midfielder, Forward});
    AddPlayer({.id = 12, .atk = 300, .param5 = 100}, {Midfielder, Forward});
    // Without settings from the server, the forward is 12, who has the higher atk.
    EXPECT_EQ(Best(), List<int64_t>({10, 11, 12}));

    networking::NativeApiConf weights, order;
    // Category 1 is the forward's line. The weight on param5 prefers 11 there, with 300 against
    // 100.
    weights.battleFbFormationAutoDeckSetting = {{.categoryType = 1, .status = {{"param5", 1}}}};
    // The other kind of setting names both values. The larger number is on param5, and again 11
    // becomes the forward.
    order.battleFbFormationAutoDeckSettingForParam = {{.categoryType = 1, .status = {{"atk", 1}, {"param5", 2}}}};
    for (const auto& settings : {weights, order}) {
        User().ConfigData().Update(settings);
        EXPECT_EQ(Best(), List<int64_t>({10, 12, 11}));
    }
}

TEST_F(TheBestTeam, LeavesAStrongForwardOutWhereAMidfielderIsWorthMore) {
    AddPlayer({.id = 10, .atk = 100}, {Keeper});
    AddPlayer({.id = 11, .atk = 1000}, {Forward});
    AddPlayer({.id = 12, .atk = 900}, {Forward});
    AddPlayer({.id = 13, .atk = 800}, {Midfielder});
    // 11 in front and 13 behind him make 1000 + 800. With 12 as midfielder at half his worth, it
    // would be 1000 + 450, so the second best forward stays out.
    EXPECT_EQ(Best(), List<int64_t>({10, 13, 11}));
}

}  // namespace
