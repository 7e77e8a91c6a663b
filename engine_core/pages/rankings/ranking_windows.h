#pragma once

#include "engine_core/common_data/rankings/ranking_data.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// The characters whose training counts for a ranking, including those that the player doesn't have.
struct CharacterRankingPickUpModalArgs {
    Ref<common_data::RankingData> ranking;
};
WINDOW(CharacterRankingPickUp, CharacterRankingPickUpModalArgs)

}  // namespace engine_core::pages
