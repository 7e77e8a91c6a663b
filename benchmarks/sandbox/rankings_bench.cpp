/*
 * Times a ranking list that is requested through a server, and the payment of ranking prizes,
 * which is called directly. Both prize benchmarks begin with a Returner, whose constructor earns
 * the points and then moves the clock a year on. PayAfterAYear undoes each payment so that the
 * next round pays again, while PayNothing pays once before its loop and times the calls that find
 * nothing left to pay.
 */
#include "benchmarks/figure.h"
#include "benchmarks/sandbox/player.h"
#include "engine_core/networking/endpoints/ranking.h"
#include "sandbox/master_data.h"
#include "sandbox/rankings.h"
#include "sandbox/server.h"
#include "sandbox/solo_player.h"

namespace {

using namespace platform;
using namespace engine_core::networking;

// Lists the hundred strongest characters of the town, with their supporters and skills.
void ListCharacters(benchmark::State& state) {
    // Static, so that further calls of this function reuse the same server and player.
    static sandbox::Server server({});
    static benchmarks::Player player(server.Address());
    for (auto _ : state) {
        auto reply = player.Ask<RankingGetUserCommonRankListAPIResponse>(
            "ranking/getUserCommonRankList", R"({"mRankingClientPreviewId":2,"additionalParam":-1})");
        // The time of a shorter list couldn't be compared.
        if (reply.ranking.charaRankList.Count() != 100) throw InvalidOperationError("The list isn't full");
    }
}

// A player who has earned something in all rankings of a day, and comes back a year later.
struct Returner : sandbox::SoloPlayer {
    Returner() : SoloPlayer(sandbox::Beginner::Starter) {
        call.player->Edit<sandbox::Account>().hasIntroducedHimself = true;
        for (int64_t point : {401, 601, 602, 603}) sandbox::CountPoints(call, point, 1000);
        CharaVariableBase character;
        character.mCharaId = 10020001;
        character.combatPower = 5000;
        sandbox::RankTraining(call, character);
        // Keeps the earnings, so that Undo() in PayAfterAYear takes back only the payment.
        players.Keep();
        call.now = call.now.AddDays(365);
        // Has to come after the change of call.now, whose new value it takes.
        sandbox::MasterData::TurnTo(call.now);
    }
};

void PayAfterAYear(benchmark::State& state) {
    Returner returner;
    for (auto _ : state) {
        sandbox::PayRankings(returner.call);
        returner.players.Undo();
    }
}

void PayNothing(benchmark::State& state) {
    Returner returner;
    sandbox::PayRankings(returner.call);
    // Without this, the first payment would still count as an edit in the check below.
    returner.players.Keep();
    for (auto _ : state) sandbox::PayRankings(returner.call);
    if (returner.players.IsEdited()) throw InvalidOperationError("Something was written");
}

const benchmarks::Milliseconds list("sandbox/list_of_100_characters", 30, ListCharacters);
const benchmarks::Milliseconds year("sandbox/prizes_after_a_year", 50, PayAfterAYear);
const benchmarks::Milliseconds nothing("sandbox/no_prizes", 1, PayNothing);

}  // namespace
