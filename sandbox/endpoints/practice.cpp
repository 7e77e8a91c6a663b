#include "engine_core/networking/endpoints/deck.h"
#include "engine_core/networking/endpoints/pvp_mimic.h"
#include "engine_core/networking/endpoints/user.h"
#include "sandbox/battle_input.h"
#include "sandbox/decks.h"
#include "sandbox/missions.h"
#include "sandbox/people.h"

using namespace sandbox;

namespace {

// Both teams are asked for twice: to look at them, and to play once the player has chosen his deck.
struct PracticeMatch {
    bool isDeckChosen = false;
};
RECORD(PracticeMatch, isDeckChosen)
PLAYER_PART(PracticeMatch, "practice_match")

}  // namespace

ADD_TO_ANSWER(DeckSelect) {
    call.player->Edit<PracticeMatch>().isDeckChosen = true;
}

// The way to a practice match begins at the other one's profile.
ADD_TO_ANSWER(UserGetProfile) {
    call.player->Edit<PracticeMatch>().isDeckChosen = false;
}

ANSWER(PvpMimicGetBattleData) {
    auto teamOf = [&](const Player& player) { return TeamOf(call, player, SelectedTeam(player)); };
    reply.clientData =
        MakeBattleInput(teamOf(*call.player), teamOf(FindAnybody(call, post.opponentUMasterId)), NewSeed());
    if (std::exchange(call.player->Edit<PracticeMatch>().isDeckChosen, false)) CountDeed(call, Deed::PracticeMatch);
}
