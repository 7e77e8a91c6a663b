#include <gmock/gmock.h>

#include "tests/engine_core/in_games/battle/sample_battle.h"

namespace engine_core::in_games {
namespace {

// The same input and seed have to give the same battle in every build and on every machine. A change of these numbers
// changes every match that players see replayed.
TEST(Battle, IsTheSameEverywhere) {
    auto input = MakeBattleInput();
    struct Case {
        int64_t seed;
        uint64_t hash;
    };
    const Case cases[] = {
        {0, 2346789442429981551},        {1, 1484052535159612711},           {20, 54980776973513910},
        {-5, 4597519591053196914},       {987654321, 17478840227173105333u}, {2147483648, 259926100522559830},
    };
    for (const Case& each : cases) {
        input->seedNum = each.seed;
        PlayBattle(input);
        EXPECT_EQ(BattleHash::Current(), each.hash) << "seed " << each.seed;
    }
}

// Exchanges the teams, and the kick-off with them.
void ExchangeSides(BattleV2ClientData& input) {
    for (auto& player : input.playerList) {
        player.playerIndex = 3 - player.playerIndex;
        player.groupIndex = 3 - player.groupIndex;
    }
    for (auto& chara : input.charaList) chara.playerIndex = 3 - chara.playerIndex;
    input.firstAttackIndex = 1 - input.firstAttackIndex;
}

// The grid counts the ball's rows from 0 and the defenders' from 1, so that the left team marks its own end one row
// less tightly. Where every defender guards the whole field, nothing else may tell the sides apart.
TEST(Battle, ExchangedTeamsPlayTheMirroredMatch) {
    auto input = MakeBattleInput();
    for (auto& chara : input->charaList) {
        auto& slot = chara.fbPosition;
        slot.defPosX1 = slot.defPosX2 = slot.defPosY1 = slot.defPosY2 = 12;
    }
    auto exchanged = std::make_shared<BattleV2ClientData>(*input);
    ExchangeSides(*exchanged);
    constexpr int32_t count = 300;
    int32_t mirrored = 0;
    for (int64_t seed = 0; seed < count; ++seed) {
        input->seedNum = exchanged->seedNum = seed;
        PlayBattle(input);
        List<int32_t> score = BattleDataMediator::Instance().score;
        PlayBattle(exchanged);
        const List<int32_t>& other = BattleDataMediator::Instance().score;
        mirrored += score[0] == other[1] && score[1] == other[0] ? 1 : 0;
    }
    // Abilities that compete for a draw go by side.
    EXPECT_GT(mirrored, count * 9 / 10);
}

}  // namespace
}  // namespace engine_core::in_games
