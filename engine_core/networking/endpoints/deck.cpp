/*
 * Builds a tutorial deck edit from a regular one by copying its six own fields in declaration
 * order.
 */
#include "engine_core/networking/endpoints/deck.h"

namespace engine_core::networking {

DeckEditForTutorialAPIPost DeckEditForTutorialAPIPost::From(const DeckEditAPIPost& post) {
    // The leading empty braces initialise the AppAPIPostBase part; without them partyNumber would
    // be taken as the initialiser for the base.
    return {{}, post.partyNumber, post.typeIdList, post.optionValue, post.useType, post.optionId, post.mDeckSkinIdList};
}

}  // namespace engine_core::networking
