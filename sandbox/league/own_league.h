#pragma once

#include "engine_core/common_data/guilds/colosseum_season_data.h"
#include "sandbox/league/league.h"

namespace sandbox {

// Clients know these numbers, too: they can't be changed here alone.
constexpr int64_t ClubGroup = 1;
constexpr auto Undecided = static_cast<int64_t>(engine_core::common_data::ColosseumResultType::None);
enum MatchType { SeasonMatch = 1, PlayoffMatch = 2 };

// The league as the player's club sees it.
struct OwnLeague {
    explicit OwnLeague(Call& call);

    void Require() const;
    // The club's matches, with the playoffs of the eighth day, but without a third playoff match that isn't needed.
    List<LeagueMatch> Matches() const;
    List<LeagueMatch> MatchesOfToday() const;
    // Today's next match, or the last one played.
    LeagueMatch CurrentMatch() const;
    const LeagueSlot& SlotOf(const LeagueMatch& match) const { return calendar.slots[match.slot]; }
    bool IsDecided(const LeagueMatch& match) const { return match.slot < decided; }
    int64_t ResultOf(const LeagueMatch& match, int64_t ofClub) const;

    Call& call;
    LeagueFixtures season;
    LeagueCalendar calendar;
    int64_t decided;
    int64_t clubId;
    int64_t grade;
};

}  // namespace sandbox
