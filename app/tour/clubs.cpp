/*
 * Takes the player from the club search to membership and on to the club's league team. Accepting
 * the invitation is the turning point: the member page and what follows build on it, so those
 * steps can't move ahead of it.
 */
#include "app/tour/tour.h"
#include "engine_core/navigation/go_to.h"

namespace app {

namespace {

// Waits until the window has gone, so the next step doesn't meet one that is still closing.
// "GuildInfoModal" gives the path "GuildInfoModal/Close" for the tap and is then awaited under its
// own name. The name is taken by value, so the coroutine keeps its own copy while it is suspended.
Task<> CloseWindow(Tour& tour, std::string name) {
    co_await tour.Tap(name + "/Close");
    co_await tour.Gone(name);
}

}  // namespace

// The player looks for a club, joins one, and meets its people.
CHAPTER(Clubs) {
    co_await tour.BeginAtHome();
    co_await engine_core::GoToGuild();
    co_await tour.Show("GuildFindGuildPage/Find", "club_search");
    co_await tour.Tap("GuildFindGuildPage/Tabs/Create");
    co_await tour.Show("GuildFindGuildPage/Found", "club_founding");
    co_await tour.Tap("GuildFindGuildPage/Tabs/Search");
    co_await tour.Tap("GuildFindGuildPage/Find");
    co_await tour.Show("GuildFindGuildPage/Clubs/Item", "clubs");
    co_await tour.Tap("GuildFindGuildPage/Tabs/Invitations");
    co_await tour.Show("GuildFindGuildPage/Invitations/Clubs/Item", "club_invitation");
    co_await tour.Tap("GuildFindGuildPage/Invitations/Clubs/Item");
    co_await tour.Show("GuildInfoModal/Accept", "club_that_invites");
    co_await tour.Tap("GuildInfoModal/Accept");
    co_await tour.Show("GuildMemberTopPage/People", "club", 1600);
    co_await tour.Tap("GuildMemberTopPage/Board");
    co_await tour.Show("GuildInformationBoardModal/Close", "club_board");
    co_await CloseWindow(tour, "GuildInformationBoardModal");
    co_await tour.Tap("GuildMemberTopPage/Information");
    co_await tour.Tap("GuildInfoModal/Tabs/History");
    co_await tour.Show("GuildInfoModal/Seasons", "club_seasons");
    co_await CloseWindow(tour, "GuildInfoModal");
    co_await engine_core::GoTo(engine_core::To<engine_core::MainPageType::GuildBattle>(
        {.page = engine_core::GuildBattlePageType::GuildBattleFormationTop}));
    // The introduction stands before the team's page, so it is pictured and read before the pitch
    // is.
    co_await tour.Show("TutorialHowToPlayModal/Next", "league_introduction");
    co_await tour.ReadHelp(4);
    co_await tour.Show("GuildBattleFormationTopPage/Pitch", "common_team");
}

}  // namespace app
