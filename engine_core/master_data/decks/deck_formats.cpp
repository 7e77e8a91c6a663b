#include "engine_core/master_data/decks/deck_formats.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(DeckFormatCondition)
DEFINE_MASTER_TABLE(DeckFormatSlot)
DEFINE_MASTER_TABLE(DeckFormatUse)
DEFINE_MASTER_TABLE(DeckUseTypeDerivation)

}  // namespace engine_core::master_data
