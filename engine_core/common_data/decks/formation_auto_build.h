#pragma once

#include "engine_core/common_data/decks/formation.h"

namespace engine_core::common_data {

// Builds the strongest team of these players for a formation. Each plays where he is worth most, and the best one is
// captain. A person with several versions plays in his best one. No value if there aren't enough players, or no keeper.
Optional<Formation> BuildBestFormation(Formation formation, const List<Ref<UserTrainedCharacterData>>& players);

}  // namespace engine_core::common_data
