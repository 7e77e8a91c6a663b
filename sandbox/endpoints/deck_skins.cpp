#include "engine_core/networking/endpoints/deck_skin.h"
#include "sandbox/possessions.h"

using namespace sandbox;

ANSWER(DeckSkinGetData) {
    reply.mDeckSkinIdList = call.player->Get<Possessions>().deckSkins;
}
