#pragma once

#include "engine_core/common_data/decks/formation.h"

namespace engine_core::common_data {

// The strongest eleven of these players for a formation, each where he is worth most, led by the best of them. Who is
// there in several versions plays in his best one. None if there aren't enough, or no keeper.
Optional<Formation> BuildBestFormation(Formation formation, const List<Ref<UserTrainedCharacterData>>& players);

}  // namespace engine_core::common_data
