/*
 * Plays a club's season by moving the clock, not by waiting. The chapter jumps into the next
 * season before it logs in, then takes pictures of the ranking board, a match's result and the
 * menu's windows. Each later jump goes through GoOnTo, which also asks the server for the home
 * data. The jumps have to run forward in the season, because the pages shown depend on the day
 * reached.
 */
#include "app/tour/club_match.h"
#include "app/tour/tour.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/home.h"
#include "sandbox/league/season.h"

namespace app {

namespace {

using namespace engine_core;

// Moves the time on to this day and hour of a season.
Task<> GoOnTo(Tour& tour, sandbox::LeagueCalendar season, int32_t day, double hour) {
    // Days count from the date of the season's start, which is day 0, and hours may have
    // fractions: day 3 and 12.5 mean 12:30 on the fourth day.
    tour.passTime(season.startAt.Date().AddDays(day).AddHours(hour) - apps::AppTime::Now());
    co_await networking::HomeGetDataAPI::ConnectAsync({}, {});
}

Task<> Look(Tour& tour, std::string way, std::string window, std::string title) {
    co_await tour.Tap("GuildBattleMenuModal/" + way);
    co_await tour.Show(window + "/Close", title, 1500);
    co_await tour.Tap(window + "/Close");
    // The menu lies behind this window, so the next button is looked for only when the window has
    // gone.
    co_await tour.Gone(window);
}

}  // namespace

// A member of a club follows its season from a match in the middle to the end.
CHAPTER(League) {
    const DateTime now = tour.passTime({});
    auto season = sandbox::LeagueCalendar::Of(sandbox::LeagueCalendar::At(now).season + 1);
    tour.passTime(season.startAt.Date().AddDays(3).AddHours(11) - now);
    co_await tour.BeginAtHome();
    co_await FindClubMatch();
    co_await GoTo(MainPageType::GuildBattle);
    co_await tour.Show("GuildBattleRankingBoardPage/Buttons/Menu", "league_entry", 2000);
    co_await GoOnTo(tour, season, 3, 12.5);
    co_await tour.Show("GuildBattleRankingBoardPage/Result", "league_result", 2500);
    co_await tour.Tap("GuildBattleRankingBoardPage/Best");
    co_await tour.Show("GuildBattleMVPModal/Close", "league_best", 1500);
    co_await tour.Tap("GuildBattleMVPModal/Close");
    co_await tour.Tap("GuildBattleRankingBoardPage/Buttons/Matches");
    co_await tour.Show("GuildBattleTopPage/Item/Highlights", "league_matches", 1500);
    co_await tour.Tap("GuildBattleTopPage/Item/Highlights");
    co_await tour.Show("GuildBattleHighlightLogModal/Close", "league_highlights");
    co_await tour.Tap("GuildBattleHighlightLogModal/Close");
    co_await tour.Tap("GuildBattleTopPage/Menu");
    co_await tour.Show("GuildBattleMenuModal/Close", "league_menu");
    co_await Look(tour, "History", "GuildBattleMatchHistoryModal", "league_history");
    co_await Look(tour, "Rewards", "GuildBattleRewardListModal", "league_prizes");
    co_await tour.Tap("GuildBattleMenuModal/Close");

    co_await GoOnTo(tour, season, 7, 9);
    co_await GoHome();
    // The same object is touched three times, and only the picture's title changes. The wait in
    // Show gives the window time to go on to its next part, since the object can be found at once.
    for (const char* title : {"season_end", "season_place", "season_outcome"}) {
        co_await tour.Show("GuildBattleEndOfSeasonResultModal/Everywhere", title, 1500);
        co_await tour.Tap("GuildBattleEndOfSeasonResultModal/Everywhere");
    }
    co_await tour.Gone("GuildBattleEndOfSeasonResultModal");
    co_await GoTo(MainPageType::GuildBattle);
    co_await tour.Show("GuildBattleRankingBoardPage/Buttons/Menu", "league_eighth_day", 2000);
}

}  // namespace app
