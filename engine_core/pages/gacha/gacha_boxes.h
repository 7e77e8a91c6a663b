#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/networking/records/gacha/boxes.h"

// What lies in the crates of a lottery, as windows show it.
namespace engine_core::pages {

struct GachaBoxPrize {
    common_data::RewardData reward;
    int64_t count = 0;
    int64_t initialCount = 0;
    bool isFeatured = false;
};
// Without prizes that this version of the game doesn't know.
List<GachaBoxPrize> PrizesOf(const List<networking::BoxBoxContent>& contents);

struct GachaBoxHighlights {
    int64_t number = 0;
    bool isCurrent = false;
    List<GachaBoxPrize> prizes = List<GachaBoxPrize>::Empty();
};
// The crate that he draws from, up to a hundred later ones, and at last those that are finished.
List<GachaBoxHighlights> HighlightsOf(const networking::BoxInfo& boxes);

}  // namespace engine_core::pages
