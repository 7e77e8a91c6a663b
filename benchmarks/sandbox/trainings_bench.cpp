/*
 * Plays trainings against a sandbox server that stores its data in a temporary folder, and times
 * single steps and whole runs. Start() puts the first event of a new training into `last`; each
 * Step() answers the event in `last` and replaces it with the server's reply. HasEnded() therefore
 * has to be checked before each step, and OneStep stops the clock while it starts the next
 * training.
 */
#include <numeric>

#include "benchmarks/figure.h"
#include "benchmarks/sandbox/player.h"
#include "engine_core/common_data/training/sugoroku_board_way.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/networking/endpoints/training.h"
#include "platform/device/files.h"
#include "sandbox/server.h"

namespace {

using namespace platform;
using namespace engine_core::networking;
using enum engine_core::common_data::TrainingEventType;

// A player who plays trainings without screens. Everything is stored after each call.
class Trainer {
public:
    Trainer() : server({.dataFolder = folder}), player(server.Address()) {
        auto characters = player.Ask<UserGetDataAPIResponse>("user/getData", "{}").itemContainer->chara;
        auto friends = player.Ask<TrainingGetFriendListAPIResponse>("training/getFriendList", "{}").friendCharaList;
        // Needs an account with at least ten characters and one friend to borrow from.
        start = {{}, characters[9].id, 3, 1000001, 1100001, 0, friends.First().id};
    }

    void Start() {
        // On the next day, he has new energy.
        server.AddTime(TimeSpan::FromDays(1));
        // Gives up a training that may still be open, for example when OneStep stopped in the
        // middle of one.
        player.Ask<AppAPIResponseBase>("training/abort", "{}");
        auto begun = player.Ask<TrainingStartAPIResponse>("training/start", WriteJson(start));
        // The reply to a start has another type than `last`, so its parts are copied one by one
        // and the old code is cleared.
        last.code = 0;
        last.pending = begun.pending;
        last.trainingEvent = begun.trainingEvent;
    }
    // OneStep relies on this being true for a new Trainer, which hasn't had a reply yet.
    bool HasEnded() const { return last.IsEndTraining() || last.pending.uTrainingPendingId == 0; }

    void Step() {
        TrainingProgressAPIPost post;
        post.value = -1;
        const auto& pending = last.pending;
        const auto event = last.trainingEvent.EventType();
        if (event == RollDice) post.args.mTrainingSugorokuDiceId = pending.cardDiceList.First().mTrainingSugorokuDiceId;
        if (event == ApplyMoveAndCardSwap) {
            const auto& numbers = pending.selectCardDice.valueList;
            post.args.delTrainingCardIndex = post.args.selectTrainingCardIndex = -1;
            // The values of the dice are added up, and the board tells where that many steps lead:
            // 2 and 3 look up the piece five steps from the current one.
            post.args.mTrainingSugorokuPieceId =
                engine_core::common_data::SugorokuBoardWay(pending.sugorokuList)
                    .GetLandingPieceId(pending.currentMTrainingSugorokuPieceId,
                                       std::accumulate(numbers.begin(), numbers.end(), int64_t(0)));
        }
        // A battle takes two requests: it is started here, and its outcome goes out with the
        // progress below.
        if (event == Battle) {
            player.Ask<TrainingBattleStartAPIResponse>("training/battleStart", "{}");
            post.value = 1;
        }
        last = player.AskOnce<TrainingProgressAPIResponse>("training/progress", WriteJson(post));
    }

private:
    // Members are built in this order: the server needs the folder, and the player needs the
    // server's address.
    std::string folder = Files::Join(Files::TemporaryFolder(), "trainings");
    sandbox::Server server;
    benchmarks::Player player;
    TrainingStartAPIPost start;
    TrainingProgressAPIResponse last;
};

void OneStep(benchmark::State& state) {
    Trainer trainer;
    for (auto _ : state) {
        if (trainer.HasEnded()) {
            state.PauseTiming();
            trainer.Start();
            state.ResumeTiming();
        }
        trainer.Step();
    }
}

void WholeRun(benchmark::State& state) {
    Trainer trainer;
    for (auto _ : state) {
        trainer.Start();
        while (!trainer.HasEnded()) trainer.Step();
    }
}

const benchmarks::Milliseconds oneStep("sandbox/training_step", 10, OneStep);
const benchmarks::Milliseconds wholeRun("sandbox/training_run", 1000, WholeRun);

}  // namespace
