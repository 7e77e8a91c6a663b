#include "app/tour/club_match.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/guilds/colosseum_season_data.h"
#include "engine_core/networking/endpoints/colosseum.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/pages/main/home_league_button.h"
#include "sandbox/league/season.h"
#include "tests/app/played_game.h"

namespace app {

using common_data::VersusGuildMatchState;

struct Clubs : PlayedGame {
    void SetUp() override { BeginAtHome(); }
    static Task<> JoinClub() {
        co_await FindClubMatch();
        co_await networking::HomeGetDataAPI::ConnectAsync({}, {});
    }
    static Task<> AskForLeague() { co_await networking::ColosseumGetHomeDataAPI::ConnectAsync({}, {}); }
};

// The server tells of matches, the game works out the phase.
TEST_F(Clubs, HomeKnowsEachPhaseOfASeason) {
    Run(JoinClub());
    sandbox::LeagueCalendar season =
        sandbox::LeagueCalendar::Of(sandbox::LeagueCalendar::At(framework::ServerDate::Now()).season + 1);
    DateTime day = season.startAt.Date();
    using enum VersusGuildMatchState;
    for (auto [hours, state] : {std::pair(8.0, BattleEntry),
                                {11.9, BattleEntranceCountdown},
                                {12.05, BattleStarted},
                                {13.0, BattleEnded},
                                {21.5, BattleEnded},
                                {6 * 24 + 22.0, SeasonBattleEnded}}) {
        server.AddTime(day.AddHours(hours) - apps::AppTime::Now());
        Run(AskForLeague());
        EXPECT_EQ(int(pages::LeagueNews().state), int(state)) << hours;
    }
    // On the eighth day the first two and the last two play on.
    server.AddTime(day.AddHours(7 * 24 + 9.0) - apps::AppTime::Now());
    Run(AskForLeague());
    const auto& status = *User().ColosseumSeasonDataTable().DataList().First()->status;
    bool playsOn = status.groupSeasonStatus.shiftMatchInfo.sColosseumGroupStatusId > 0;
    EXPECT_EQ(int(pages::LeagueNews().state), int(playsOn ? ShiftBattleEntry : SeasonEnded));
}

}  // namespace app
