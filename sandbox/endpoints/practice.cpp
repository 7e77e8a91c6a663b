#include "engine_core/networking/endpoints/deck.h"
#include "engine_core/networking/endpoints/pvp_mimic.h"
#include "engine_core/networking/endpoints/user.h"
#include "sandbox/battle_input.h"
#include "sandbox/decks.h"
#include "sandbox/missions.h"
#include "sandbox/people.h"

using namespace sandbox;

namespace {

// Clients ask for both teams twice: first to show them, then to play, when the player has chosen his deck.
struct PracticeMatch {
    bool isDeckChosen = false;
};
RECORD(PracticeMatch, isDeckChosen)
PLAYER_PART(PracticeMatch, "practice_match")

}  // namespace

ADD_TO_ANSWER(DeckSelect) {
    call.player->Edit<PracticeMatch>().isDeckChosen = true;
}

// Every practice match begins with the other player's profile, so that this starts anew.
ADD_TO_ANSWER(UserGetProfile) {
    call.player->Edit<PracticeMatch>().isDeckChosen = false;
}

ANSWER(PvpMimicGetBattleData) {
    const Player& opponent = FindAnybody(call, post.opponentUMasterId);
    BattleTeam own = TeamOf(call, *call.player, SelectedTeam(*call.player));
    if (!CanPlay(SelectedTeam(opponent)))
        throw Refusal{{"相手のチームに空きがあります。", "Their team isn't complete."}};
    reply.clientData = MakeBattleInput(std::move(own), TeamOf(call, opponent, SelectedTeam(opponent)), NewSeed());
    if (std::exchange(call.player->Edit<PracticeMatch>().isDeckChosen, false)) CountDeed(call, Deed::PracticeMatch);
}
