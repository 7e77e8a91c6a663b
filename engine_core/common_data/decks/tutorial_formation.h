#pragma once

#include "engine_core/common_data/decks/formation.h"

namespace engine_core::common_data {

// Saves the player's first team. The same request reports the steps of the tutorial that end with it.
Task<> SaveTutorialFormation(int64_t deckNumber, Formation formation, List<int64_t> steps, CancellationToken token);

}  // namespace engine_core::common_data
