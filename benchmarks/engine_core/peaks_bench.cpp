#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_ui/controls/celebration_ui.h"
#include "engine_core/scenes/scene_type.h"
#include "engine_core/scenes/training_scene_event_receiver.h"
#include "platform/render/particle_system.h"
#include "platform/ui/pointers.h"
#include "tests/support/made_up_training.h"

namespace {

using namespace engine_core;
using benchmarks::Veteran;

// A training that continues with this reply, and shows confetti. There is no window, so the work of the graphics card
// isn't counted.
struct Training : Veteran {
    explicit Training(const networking::TrainingProgressAPIResponse& reply) {
        benchmarks::Save::SaveData().LocalConfigData.commonData.sugorokuPlayMode = 0;
        start = Clock::RealTime();
        Detach(scenes::SceneManager::LoadSceneAsync(
            scenes::SceneType::TrainingScene,
            New<scenes::TrainingSceneArgs>(scenes::TrainingPageStartType::ReturnFromInGame,
                                           New<common_data::TrainingProgressData>(reply))));
    }
    // The time until an object is visible, without pauses between frames.
    double MillisecondsTo(const std::string& name) const {
        Task<Ref<SceneObject>> object = tour->See(name);
        while (!object.IsDone()) PlayFrame();
        double milliseconds = (Clock::RealTime() - start) * 1000;
        object.Result();
        return milliseconds;
    }

    double start = 0;
};

struct FrameTimes {
    double mean = 0;
    double longest = 0;  // milliseconds
};

// Measures all frames until the last piece of confetti has fallen.
FrameTimes MeasureCelebration(const Veteran& game) {
    Link<ParticleSystem> confetti = World::Find<common_ui::CelebrationUI>()->confetti;
    Task<> celebration = game.tour->Until("confetti to fall", [confetti, hasBegun = false]() mutable {
        hasBegun |= confetti->Count() > 0;
        return hasBegun && confetti->Count() == 0;
    });
    FrameTimes times;
    int32_t frames = 0;
    for (; !celebration.IsDone(); ++frames) {
        double start = Clock::RealTime();
        Veteran::PlayFrame();
        double milliseconds = (Clock::RealTime() - start) * 1000;
        times.mean += milliseconds;
        times.longest = std::max(times.longest, milliseconds);
    }
    celebration.Result();
    times.mean /= frames;
    return times;
}

FrameTimes MeasureGoal() {
    auto reply = made_up_training::AtRoll();
    reply.pending.goalList[0].state = static_cast<int64_t>(networking::TrainingGoal::StateType::EndSuccess);
    reply.pending.nextGoalIndex = 1;
    reply.eventReward.hasAchievedGoal = 1;
    Training run(reply);
    Veteran::Run(run.tour->See("TrainingSectionResultPage/Result/Next"));
    return MeasureCelebration(run);
}

// This is the result after the last match, so the scene of the training has to load, too.
double MillisecondsToFinalResult() {
    return Training(made_up_training::AtTheEnd()).MillisecondsTo("FinalResultStatusPage/Buttons/Next");
}

// The character's power rises, each new rank gets a medal, and the last one is celebrated.
double LongestFrameOfMedal() {
    auto reply = made_up_training::AtTheEnd();
    reply.festivalEffectStatusList.Clear();
    Training run(reply);
    Veteran::Run(run.tour->See("FinalResultStatusPage/Buttons/Next"));
    Veteran::Run(Delay(2000));
    Veteran::Run(run.tour->Tap("FinalResultStatusPage/Buttons/Next"));
    Veteran::Run(run.tour->See("FinalResultRankPage/Buttons/Next"));
    return MeasureCelebration(run).longest;
}

// The time from the end of a training to the home page, for a player who touches each button as soon as it appears.
// Loading takes real time, so the frames have their usual length.
double SecondsHome() {
    constexpr double Frame = 1.0 / 60;
    Training run(made_up_training::AtTheEnd());
    auto play = [] {
        double start = Clock::RealTime();
        Veteran::PlayFrame();
        std::this_thread::sleep_for(std::chrono::duration<double>(start + Frame - Clock::RealTime()));
    };
    while (!Pointers::Find("HomePage/Training", true)) {
        play();
        for (const char* name :
             {"SystemConfirmationModal/First", "TrainingFestivalRewardModal/Close",
              "TrainingMissionProgressModal/Close", "CommunityFriendFollowModal/Cancel", "FinalResultStatusPage/Next",
              "FinalResultRankPage/Next", "FinalResultFestivalScorePage/Next"}) {
            Ref<SceneObject> next = Pointers::Find(name, true);
            if (!next) continue;
            for (Task<> tap = TestPointer::Tap(TestPointer::MiddleOf(*next)); !tap.IsDone();) play();
            break;
        }
    }
    return Clock::RealTime() - run.start;
}

const benchmarks::Factor goal("peaks/milliseconds_of_goal_frame", 4, [] { return MeasureGoal().mean; });
const benchmarks::Factor longestOfGoal("peaks/milliseconds_of_longest_goal_frame", 16,
                                       [] { return MeasureGoal().longest; });
const benchmarks::Factor finalResult("peaks/milliseconds_to_final_result", 150, MillisecondsToFinalResult);
const benchmarks::Factor medal("peaks/milliseconds_of_longest_medal_frame", 16, LongestFrameOfMedal);
const benchmarks::Factor home("peaks/seconds_home", 12, SecondsHome);

}  // namespace
