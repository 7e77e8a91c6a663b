#include "benchmarks/figure.h"
#include "engine_core/networking/endpoints/colosseum.h"
#include "sandbox/league/league.h"
#include "sandbox/master_data.h"
#include "sandbox/membership.h"

namespace {

using namespace platform;
using namespace sandbox;

// A member of a club of the town on the first day of a season. Each member starts in a new season, because results are
// only calculated once.
struct Member {
    Member() {
        static DateTime latest = call.now;
        TurnTo(LeagueCalendar::Of(LeagueCalendar::At(std::exchange(latest, latest.AddDays(200))).season + 1).startAt);
        call.player = &players.Create();
        call.player->Edit<Account>().hasIntroducedHimself = true;
        Join(call, call.player->Id(), call.world.Get<Clubs>().clubs.First().id);
        BringLeagueUpToDate(call);
        players.Keep();
    }
    void TurnTo(DateTime now) {
        call.now = now;
        MasterData::TurnTo(now);
    }

    Players players{""};
    framework::RootPostData header;
    Mails mails{""};
    std::string address;
    Call call{header, players, mails, address, framework::ServerDate::Now()};
};

// The work for a member who comes back after this number of days, if nobody has asked for the results before.
template <int64_t days>
void CatchUp(benchmark::State& state) {
    Member member;
    for (auto _ : state) {
        state.PauseTiming();
        member.TurnTo(member.call.now.AddDays(days));
        state.ResumeTiming();
        BringLeagueUpToDate(member.call);
        member.players.Keep();
    }
}

// Asks for the table while nothing has changed.
void Poll(benchmark::State& state) {
    Member member;
    const auto& endpoint = networking::ColosseumGetGroupLeagueBoardEndpoint::entry;
    for (auto _ : state) Answer::Of(endpoint).Give(member.call, endpoint, "{}");
    if (member.players.IsEdited()) throw InvalidOperationError("Something was written");
}

const benchmarks::Milliseconds season("sandbox/league_unseen_season", 1000, CatchUp<8>);
const benchmarks::Milliseconds day("sandbox/league_unseen_day", 150, CatchUp<1>);
const benchmarks::Milliseconds poll("sandbox/league_poll", 5, Poll);

}  // namespace
