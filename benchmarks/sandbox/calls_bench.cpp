/*
 * Measures calls to a sandbox server over HTTP, and how long such a server takes to start. The
 * servers, their data folders and their players are static, so they are set up once and kept when
 * the benchmark library runs a function again. RichPlayer prepares a player who doesn't run out of
 * points, and Restore and DrawTen spend them through one-time tokens. CureInACrowd sends calls
 * from 20 threads, and Start opens a folder that already has players.
 */
#include <future>

#include "benchmarks/figure.h"
#include "benchmarks/sandbox/player.h"
#include "engine_core/networking/endpoints/gacha.h"
#include "platform/device/files.h"
#include "sandbox/players.h"
#include "sandbox/possessions.h"
#include "sandbox/server.h"

namespace {

using namespace platform;
using namespace engine_core::networking;

using benchmarks::Player;

// Each call stores all possessions of the player.
void Restore(Player& player) {
    // A reply without items means that the call had no effect, so the benchmark stops instead of
    // timing a failure.
    if (!player.AskOnce<AppAPIResponseBase>("stamina/cure", R"({"mStaminaCureId":1,"value":1})").itemContainer)
        throw InvalidOperationError("No energy came back");
}

std::string NewFolder(const char* name) {
    std::string folder = Files::Join(Files::TemporaryFolder(), name);
    // Removes what an earlier run has left, so that each run starts with the same data.
    Files::DeleteFolder(folder);
    return folder;
}

// A server with a new player who has a practically endless number of points of one kind.
struct RichPlayer {
    RichPlayer(const sandbox::ServerOptions& options, int64_t pointId)
        : server(std::make_unique<sandbox::Server>(options)), player(server->Address()) {
        // The server must be gone while its data is edited from here, and the new one below then
        // starts with the changed points.
        server.reset();
        {
            // The inner block ends the life of this object before the new server opens the same
            // folder.
            sandbox::Players players(options.dataFolder + "/players");
            auto& points = players.Find(player.id)->Edit<sandbox::Possessions>().points;
            points.Find(&NativeApiPoint::mPointId, pointId)->value = 9'999'999'000;
            players.Keep();
        }
        server = std::make_unique<sandbox::Server>(options);
        // The new server may have another address than the first, and the player connects anew for
        // each call.
        player.address = server->Address();
    }

    std::unique_ptr<sandbox::Server> server;
    Player player;
};

template <bool isVeteran>
void Cure(benchmark::State& state) {
    constexpr int64_t Drinks = 201;
    // Cure<true> and Cure<false> are separate functions, so each has its own static server, player
    // and folder.
    static RichPlayer rich({.dataFolder = NewFolder(isVeteran ? "veteran" : "beginner"),
                            .beginner = isVeteran ? sandbox::Beginner::Veteran : sandbox::Beginner::Starter},
                           Drinks);
    for (auto _ : state) Restore(rich.player);
}

// 20 players at once, ten calls each.
void CureInACrowd(benchmark::State& state) {
    static sandbox::Server server({.dataFolder = NewFolder("crowd"), .beginner = sandbox::Beginner::Veteran});
    static std::vector<Player> players = [] {
        std::vector<Player> all;
        while (all.size() < 20) all.emplace_back(server.Address());
        return all;
    }();
    for (auto _ : state) {
        std::vector<std::future<void>> calls;
        for (Player& player : players) {
            // launch::async gives each player a thread of his own. Ask writes to the player's
            // envelope, so one player must not be used by two threads. The reference stays good
            // because the vector no longer changes.
            calls.push_back(std::async(std::launch::async, [&player] {
                // Each Restore first asks for a token, so the 200 calls of a round are 400
                // requests.
                for (int i = 0; i < 10; ++i) Restore(player);
            }));
        }
        // Waits for the thread and throws again here if one of its calls has failed.
        for (auto& call : calls) call.get();
    }
}

// Draws ten prizes. The call has a one-time token, as for a real draw.
void DrawTen(benchmark::State& state) {
    constexpr int64_t Gems = 1;
    static RichPlayer rich({.dataFolder = NewFolder("draws"), .beginner = sandbox::Beginner::Veteran}, Gems);
    for (auto _ : state) {
        auto reply = rich.player.AskOnce<GachaExecuteAPIResponse>(
            "gacha/execute", R"({"mGachaSettingId":1,"mGachaCategoryId":12,"gachaCount":1,"bundleCount":1})");
        if (reply.contentListList.Count() != 10) throw InvalidOperationError("No prizes came");
    }
}

void Start(benchmark::State& state) {
    static const sandbox::ServerOptions options{.dataFolder = NewFolder("start"),
                                                .beginner = sandbox::Beginner::Veteran};
    static const bool hasPlayers = [] {
        sandbox::Server server(options);
        // The constructor of Player already creates the user on the server, so nothing else is
        // done with the object.
        for (int i = 0; i < 20; ++i) Player player(server.Address());
        return true;
    }();
    // The server is destroyed at the end of each round, so the time includes the start and the
    // stop.
    for (auto _ : state) sandbox::Server server(options);
    benchmark::DoNotOptimize(hasPlayers);
}

const benchmarks::Times veteran("sandbox/call_of_a_veteran", 1.5, Cure<true>, Cure<false>);
const benchmarks::Milliseconds crowd("sandbox/200_calls_of_20_players", 1000, CureInACrowd);
const benchmarks::Milliseconds draws("sandbox/ten_draws", 5, DrawTen);
const benchmarks::Milliseconds start("sandbox/start_with_20_players", 300, Start);

}  // namespace
