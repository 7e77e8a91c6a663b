/*
 * Shows rare results of a training without playing for them. The state of the present run is
 * fetched once and copied into a progress reply; each picture then changes a few fields of it and
 * loads the training scene with the result. A run has to be open, with at least one goal. At the
 * end, GoOnTo leads back to the board.
 */
#include "app/tour/peaks.h"

#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/scenes/scene_type.h"
#include "engine_core/scenes/training_scene_event_receiver.h"

namespace app {

namespace {

using namespace engine_core;

Task<> GoOnWith(networking::TrainingProgressAPIResponse reply) {
    co_await scenes::SceneManager::LoadSceneAsync(
        scenes::SceneType::TrainingScene,
        New<scenes::TrainingSceneArgs>(scenes::TrainingPageStartType::ReturnFromInGame,
                                       New<common_data::TrainingProgressData>(reply)));
}

}  // namespace

// Shows the pages with made-up replies of the server, which fit the present state of the run.
Task<> ShowPeaks(Tour& tour) {
    auto run = co_await networking::TrainingConfirmAPI::ConnectAsync({}, {});
    // The scene takes a progress reply, but the server was asked for a confirmation, so the parts
    // that both have are moved over one by one.
    networking::TrainingProgressAPIResponse now;
    now.trainingEvent = run.trainingEvent;
    now.pending = run.pending;
    now.charaVariable = run.charaVariable;
    now.friend_ = run.friend_;
    for (bool isReached : {true, false}) {
        using State = networking::TrainingGoal::StateType;
        auto reply = now;
        // The state of the goal and the flag in the reward have to agree: EndSuccess goes with 1,
        // EndFail with 2. The next goal is at index 1, because the one at index 0 is over.
        reply.pending.goalList.First().state = static_cast<int64_t>(isReached ? State::EndSuccess : State::EndFail);
        reply.pending.nextGoalIndex = 1;
        reply.eventReward.hasAchievedGoal = isReached ? 1 : 2;
        co_await GoOnWith(reply);
        co_await tour.Show("TrainingSectionResultPage/Result/Next", isReached ? "goal_reached" : "goal_missed", 1500);
        co_await tour.Tap("TrainingSectionResultPage/Result/Next");
        co_await tour.Show("TrainingSectionResultPage/Progress/Next", isReached ? "way" : "way_missed", 1500);
    }
    // This starts from the fetched state again, so the reward has no word of a goal, only gains.
    auto reply = now;
    reply.eventReward.atk = 12;
    reply.eventReward.param1 = 8;
    reply.eventReward.param4 = 15;
    reply.eventReward.param5 = 6;
    reply.eventReward.condition = 10;
    co_await GoOnWith(reply);
    co_await tour.Show("Screen/Gains", "talk_gains", 1500);
    co_await tour.Tap("Screen/Next");
    co_await tour.GoOnTo("Bar/Go", "training");
}

}  // namespace app
