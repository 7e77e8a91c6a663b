#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/networking/endpoints/pvp_mimic.h"
#include "sandbox/battle_input.h"
#include "sandbox/decks.h"
#include "sandbox/missions.h"
#include "sandbox/people.h"

using namespace sandbox;

ANSWER(PvpMimicGetBattleData) {
    constexpr auto useType = static_cast<int64_t>(engine_core::common_data::DeckType::VersusEnemy);
    auto teamOf = [&](const Player& player) { return TeamOf(call, player, SelectedDeck(player, useType)); };
    reply.clientData =
        MakeBattleInput(teamOf(*call.player), teamOf(FindAnybody(call, post.opponentUMasterId)), NewSeed());
    CountDeed(call, Deed::PracticeMatch);
}
