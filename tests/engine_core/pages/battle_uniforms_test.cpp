/*
 * Checks which kit DressTeams gives the other team, depending on what both players have chosen. A
 * made-up table offers three kits, one of them the default, and two players in a
 * BattleDataMediator choose among them.
 */
#include "engine_core/pages/battle/stage/battle_uniforms.h"

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/master_data/decks/deck_extras.h"
#include "tests/engine_core/common_data/made_up_data.h"

namespace engine_core::pages {

using in_games::BattleDataMediator;

struct BattleUniforms : common_data::MadeUpData {
    // The mediator is shared, so it must not stay behind with its players for the next test.
    ~BattleUniforms() override { BattleDataMediator::ReleaseInstance(); }
};

// On the screen blue stands for the player's own side, so nobody may play in blue against his white.
TEST_F(BattleUniforms, AgainstAChosenKitNobodyWearsTheUsualOne) {
    constexpr int64_t Home = 11, Away = 12, Sunset = 13;
    for (int64_t id : {Home, Away, Sunset}) {
        Add(Tables().DeckSkinMaster(),
            {.id = id, .type = 1, .category = 1, .settingJson = {{{1, id}}}, .isDefault = id == Home});
    }
    // The flag serves as an index: the own player is players[0] at home and players[1] as a guest.
    auto kitAgainst = [](int64_t own, int64_t other, bool isGuest) {
        auto data = New<BattleDataMediator>();
        data->SetPlayerSide(isGuest);
        data->players = {New<in_games::BattlePlayerModel>(networking::BattleV2Player{.groupIndex = 1}),
                         New<in_games::BattlePlayerModel>(networking::BattleV2Player{.groupIndex = 2})};
        data->players[isGuest]->uniformIds = {own, 0};
        data->players[!isGuest]->uniformIds = {other, 0};
        DressTeams(1);
        return data->players[!isGuest]->uniformIds.First();
    };
    // An opponent in Away keeps it against Home. Against Away, both Home and Away are ruled out,
    // which leaves Sunset; against Sunset, Away is still free.
    for (bool isGuest : {false, true}) {
        EXPECT_EQ(kitAgainst(Home, Away, isGuest), Away);
        EXPECT_EQ(kitAgainst(Away, Home, isGuest), Sunset);
        EXPECT_EQ(kitAgainst(Away, Away, isGuest), Sunset);
        EXPECT_EQ(kitAgainst(Sunset, Home, isGuest), Away);
    }
}

}  // namespace engine_core::pages
