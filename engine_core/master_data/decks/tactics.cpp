#include "engine_core/master_data/decks/tactics.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(DeckAutoFormation)
DEFINE_MASTER_TABLE(DeckTactics)
DEFINE_MASTER_TABLE(DeckTacticsDetail)
DEFINE_MASTER_TABLE(DeckUnitRole)
DEFINE_MASTER_TABLE(DeckUnitRoleAction)
DEFINE_MASTER_TABLE(DeckUnitRoleOperation)

}  // namespace engine_core::master_data
