#pragma once

#include "engine_core/common_data/guilds/league_season.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

struct MatchSegment;

// Shows the best player of a match in each category, such as goals and passes.
struct GuildBattleMVPModalArgs {
    List<Ref<MatchSegment>> match;
};
WINDOW(GuildBattleMVP, GuildBattleMVPModalArgs)

// Plays through the match's recording to find them. If only the first half has a recording, only that counts.
Task<> ShowBestOfMatch(common_data::LeagueSeason::Match match, CancellationToken token);

}  // namespace engine_core::pages
