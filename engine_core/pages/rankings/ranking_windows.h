#pragma once

#include "engine_core/common_data/rankings/ranking_data.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// Whose training a ranking counts, also those whom the player lacks.
struct CharacterRankingPickUpModalArgs {
    Ref<common_data::RankingData> ranking;
};
WINDOW(CharacterRankingPickUp, CharacterRankingPickUpModalArgs)

}  // namespace engine_core::pages
