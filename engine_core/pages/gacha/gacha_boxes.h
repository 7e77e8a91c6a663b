#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/networking/records/gacha/boxes.h"

// The contents of a lottery's crates, in the form in which windows show them.
namespace engine_core::pages {

struct GachaBoxPrize {
    common_data::RewardData reward;
    int64_t count = 0;
    int64_t initialCount = 0;
    bool isFeatured = false;
};
// The prizes in a crate. Those that this version of the game doesn't know are left out.
List<GachaBoxPrize> PrizesOf(const List<networking::BoxBoxContent>& contents);

struct GachaBoxHighlights {
    int64_t number = 0;
    bool isCurrent = false;
    List<GachaBoxPrize> prizes = List<GachaBoxPrize>::Empty();
};
// The best prizes of each crate: first the player's present one, then up to a hundred of the following, and finished
// ones at the end.
List<GachaBoxHighlights> HighlightsOf(const networking::BoxInfo& boxes);

}  // namespace engine_core::pages
