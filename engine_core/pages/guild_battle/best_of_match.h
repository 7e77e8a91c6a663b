#pragma once

#include "engine_core/common_data/guilds/league_season.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

struct MatchSegment;

// Who was the best at what.
struct GuildBattleMVPModalArgs {
    List<Ref<MatchSegment>> match;
};
WINDOW(GuildBattleMVP, GuildBattleMVPModalArgs)

// As its recording tells; of both halves, or of the first alone if only that can be played.
Task<> ShowBestOfMatch(common_data::LeagueSeason::Match match, CancellationToken token);

}  // namespace engine_core::pages
