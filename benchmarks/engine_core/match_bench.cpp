/*
 * Measures three costs of a match: the wait until it can be kicked off, the average frame of its
 * slowest scene, and the work left after a skip. Each function builds its own ShownMatch, whose
 * constructor returns only when the button for the kick-off is visible. The two functions that
 * need a running match then call KickOff and play frames in a loop until the match has reached its
 * end.
 */
#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"
#include "engine_core/in_games/battle/battle_base.h"
#include "engine_core/pages/battle/results/in_game_battle_result_page.h"
#include "engine_core/pages/battle/stage/battle_stage.h"
#include "engine_core/pages/battle/stage/in_game_battle_log_ui.h"
#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "platform/data/json.h"
#include "platform/device/json_files.h"

namespace {

using namespace engine_core;
using benchmarks::Veteran;

// A match on the screen, before its kick-off. There is no window, so the work of the graphics card isn't counted.
class ShownMatch {
public:
    ShownMatch() {
        auto input = std::make_shared<networking::BattleV2ClientData>(
            ReadJsonFile<networking::BattleV2ClientData>("sandbox/battles/friendly.json"));
        // The game has started and the battle has been read by now, so only the loading of the
        // scene is timed.
        double start = Clock::RealTime();
        scenes::SceneManager::LoadScene(
            scenes::SceneType::InGameSingleBattleScene,
            New<scenes::InGameSingleBattleSceneArgs>(in_games::InGameSingleBattleCauseType::PracticeBattle, input));
        Task<Ref<SceneObject>> button = veteran.tour->See("InGameSingleBattleStartPage/KickOff");
        while (!button.IsDone()) Veteran::PlayFrame();
        secondsToFirstPicture = Clock::RealTime() - start;
    }
    void KickOff() { Veteran::Run(veteran.tour->Tap("InGameSingleBattleStartPage/KickOff")); }

    // As a member, it is ready before the constructor's body loads the scene.
    Veteran veteran;
    double secondsToFirstPicture = 0;
};

double SecondsToFirstPicture() {
    return ShownMatch().secondsToFirstPicture;
}

// The average frame of the most expensive scene in a whole match.
double MillisecondsOfFrame() {
    ShownMatch match;
    match.KickOff();
    std::map<int32_t, std::pair<double, int32_t>> scenes;
    while (!World::Find<pages::InGameBattleResultPage>()) {
        auto stage = World::Find<pages::BattleStage>();
        // Frames without a stage, or in a state whose value is 0, are all collected under 0.
        int32_t scene = stage ? stage->Get<Animator>()->CurrentState().name.value : 0;
        double start = Clock::RealTime();
        Veteran::PlayFrame();
        // The scene was read before the frame, so a frame that changes the state still counts for
        // the old one.
        auto& [seconds, frames] = scenes[scene];
        seconds += Clock::RealTime() - start;
        ++frames;
    }
    double most = 0;
    // An entry exists only after a frame in it, so nothing is divided by zero. Three frames of 2,
    // 3 and 4 ms sum up to 0.009 s, and 0.009 * 1000 / 3 = 3 ms.
    for (const auto& [scene, time] : scenes) most = std::max(most, time.first * 1000 / time.second);
    return most;
}

// The time to simulate the rest of a match that the player skips after the kick-off.
double MillisecondsToSkip() {
    ShownMatch match;
    match.KickOff();
    // The match runs for a while first, so the frames right after the kick-off aren't timed.
    Veteran::Run(Delay(3000));
    double start = Clock::RealTime();
    World::Find<pages::InGameBattleLogUI>()->SkipToFinish();
    while (in_games::BattleManager::Instance().CurrentState() != in_games::BattleState::Finish) Veteran::PlayFrame();
    return (Clock::RealTime() - start) * 1000;
}

const benchmarks::Factor firstPicture("match/seconds_to_first_picture", 0.5, SecondsToFirstPicture);
const benchmarks::Factor frame("match/milliseconds_of_frame", 4, MillisecondsOfFrame);
const benchmarks::Factor skip("match/milliseconds_to_skip", 50, MillisecondsToSkip);

}  // namespace
