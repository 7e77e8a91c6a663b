/*
 * Checks how positions and abilities change the values that a battle starts with. The first test
 * places one character on the slots of a formation directly. The others log a client in to a
 * server of their own, start a hunt and look at the characters in the answer.
 */
#include "sandbox/battle_input.h"

#include <gmock/gmock.h>

#include "engine_core/master_data/battles/formations.h"
#include "engine_core/networking/endpoints/deck.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "sandbox/master_data.h"
#include "tests/sandbox/test_client.h"

using namespace sandbox;
using namespace engine_core::master_data;

TEST(SandboxMatch, WhoPlaysOutOfPositionHasLessPowerAsHeHasLessOfEverything) {
    constexpr int64_t usual = 10000;
    networking::BattleV2Chara keeper;
    keeper.mCharaId = 10011001;
    // With equal values everywhere, a difference after placing can only come from the slot.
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

TEST(SandboxMatch, ASkillForAPositionCountsInTheTeamsPowerAndInMatches) {
    constexpr int64_t NoseForGoal = 402;
    constexpr int32_t Forward = 9, Midfielder = 7;
    Server server;
    Client client(server);
    client.LogIn();
    auto own = client.Ask<networking::UserGetDataAPIResponse>("user/getData");
    // Looks for a character of the player who has the ability, since it has to be on the field to
    // count.
    const auto* player = own.itemContainer->charaVariable.Find([](const auto& each) {
        return each.abilityList.Any([](const auto& ability) { return ability.l[0] == NoseForGoal; });
    });
    ASSERT_TRUE(player);
    networking::DeckEditAPIPost post;
    post.partyNumber = post.optionId = 1;
    post.useType = 4;
    post.typeIdList = own.deckList[0].memberIdList;
    // Another version of him is the midfielder now, who gives his place to the forward.
    post.typeIdList[Midfielder].l[1] = std::exchange(post.typeIdList[Forward].l[1], player->id);
    auto team = client.Ask<networking::DeckEditAPIResponse>("deck/edit", platform::WriteJson(post)).deckList[0];

    auto match =
        client.Ask<networking::HuntStartAPIResponse>("hunt/start", R"({"mHuntTimetableId":1,"mHuntEnemyId":1011})");
    int64_t power = 0;
    for (const auto& member : match.huntPending.clientData.charaList) {
        // The list also holds characters of other players, who don't belong to the team's sum.
        if (member.playerIndex == 1) power += member.combatPower;
        if (member.id == player->id) EXPECT_EQ(member.fbPosition.positionRank, 3) << "instead of 2";
    }
    // The power shown after editing the deck must be the sum of what the members bring into the
    // match.
    EXPECT_EQ(team.CombatPowerAsLong(), power);
}

TEST(SandboxMatch, CharactersWhoBelongTogetherCanDoMore) {
    constexpr int64_t Activator = 10021001, HomeCrowd = 103;
    Server server;
    Client client(server);
    client.LogIn();
    auto match =
        client.Ask<networking::HuntStartAPIResponse>("hunt/start", R"({"mHuntTimetableId":1,"mHuntEnemyId":1011})");
    const auto* member = match.huntPending.clientData.charaList.Find(&networking::BattleV2Chara::mCharaId, Activator);
    // Ends the test here if the character isn't in the match, as the next line uses the pointer.
    ASSERT_TRUE(member);
    EXPECT_TRUE(member->abilityList.Any([](const auto& ability) { return ability.l[0] == HomeCrowd; }));
}
