#include "engine_core/pages/battle/stage/battle_uniforms.h"

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/master_data/decks/deck_extras.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::pages {

void DressTeams(int32_t seedOfMatch) {
    const in_games::BattleDataMediator& data = in_games::BattleDataMediator::Instance();
    const auto& kits = Tables().DeckSkinMaster();
    List<int64_t> own = data.GetBattlePlayer(data.playerSide)->uniformIds;
    List<int64_t> enemy = data.GetBattlePlayer(data.enemySide)->uniformIds;
    List<int64_t> usual = kits.FindDefaultIds();
    // A random source of its own, so that this doesn't change the course of the match.
    in_games::BattleRandom random(seedOfMatch);
    // The first entry is for the field players, the second one for the keeper.
    for (size_t i = 0; i < usual.size(); ++i) {
        if (own[i] == 0) own[i] = usual[i];
        if (enemy[i] == 0) enemy[i] = own[i];
        auto kit = kits.FindData(own[i]), enemyKit = kits.FindData(enemy[i]);
        if (!kit || !enemyKit) continue;
        auto isReserved = [&](int64_t id) { return i == 0 && id == usual[i]; };
        if (!kit->LooksLike(*enemyKit) && !isReserved(enemy[i])) continue;
        auto others = kits.FindOtherPatterns(*kit, kit->category);
        others.RemoveAll([&](const auto& other) { return isReserved(other->id); });
        if (!others.IsEmpty()) enemy[i] = others[random.GetRandomValue(0, others.Count())]->id;
    }
    // In a match between guilds several players share a side, and so its kits.
    for (const auto& player : data.players) player->uniformIds = player->side == data.playerSide ? own : enemy;
}

}  // namespace engine_core::pages
