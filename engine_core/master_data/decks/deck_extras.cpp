#include "engine_core/master_data/decks/deck_extras.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(DeckCapacityEnhance)
DEFINE_MASTER_TABLE(DeckEnhance)
DEFINE_MASTER_TABLE(DeckEnhanceTrainingStatus)
DEFINE_MASTER_TABLE(DeckExtra)
DEFINE_MASTER_TABLE(DeckExtraTiredness)
DEFINE_MASTER_TABLE(DeckSkin)

}  // namespace engine_core::master_data
