/*
 * Plays the show of an exercise for five types and reports the milliseconds of its frames.
 * MeasureExercise enters the training scene with made-up progress, builds one exercise from it,
 * and then prepares, plays and closes the show for each type in turn, timing only the frames of
 * the play. Each registered figure makes a complete run of its own and takes either the mean or
 * the longest frame from it.
 */
#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_ui/training/training_pace.h"
#include "engine_core/pages/exercises/exercise_rate_lottery_ui.h"
#include "engine_core/scenes/scene_type.h"
#include "engine_core/scenes/training_scene_event_receiver.h"
#include "tests/support/made_up_training.h"

namespace {

using namespace engine_core;
using namespace common_data;
using benchmarks::Veteran;

struct FrameTimes {
    double mean = 0;
    double longest = 0;  // milliseconds
};

// Measures a practice with three supporters and six hands, at the most expensive place. There is no window, so the work
// of the graphics card isn't counted.
FrameTimes MeasureExercise(bool isSolid) {
    Veteran veteran;
    // Set before the scene is loaded, so that the mode already holds whenever the scene reads it.
    benchmarks::Save::SaveData().LocalConfigData.commonData.sugorokuPlayMode = isSolid ? 0 : 1;
    auto progress = New<TrainingProgressData>(made_up_training::AtRoll());
    // The load isn't awaited. Seeing the Go button below tells that the scene is ready, and the
    // further second keeps the frames of its start out of the measurement.
    Detach(scenes::SceneManager::LoadSceneAsync(
        scenes::SceneType::TrainingScene,
        New<scenes::TrainingSceneArgs>(scenes::TrainingPageStartType::ReturnFromInGame, progress)));
    Veteran::Run(veteran.tour->See("Bar/Go"));
    Veteran::Run(Delay(1000));

    pages::ExerciseShow exercise{.trainee = progress->trainingDeckData.trainee->CharacterData(),
                                 .hand = progress->exerciseData.actionHandData.handCardDataList,
                                 .before = progress->currentTrainingProcessCharacterData->Status(),
                                 .coach = {.isCoach = true}};
    // Doubles the status, so that the show has gains to present: a value of 120 rises to 240.
    exercise.after = exercise.before + exercise.before;
    for (const auto& supporter : progress->trainingDeckData.AllCharacters()) {
        if (exercise.supporters.Count() < 3) exercise.supporters.Add(supporter->CharacterData());
    }
    List<networking::TrainingCardRoleCombo> hands(6);
    // The six hands are equal and all name the cards 0, 1 and 2, so the made-up progress has to
    // hold at least three cards.
    for (auto& hand : hands) hand = {.mTrainingCardRoleComboId = 5, .cardIndexList = {0, 1, 2}, .addRate = 6000};
    exercise.combos = ExerciseActionHandComboResultData::ListOf(hands, exercise.hand);
    // Fixed answers instead of a player's settings: normal speed, nothing skipped and nothing
    // automatic, so that runs stay comparable.
    common_ui::TrainingPace pace{
        .vfxSpeed = [] { return 1.0f; },
        .shouldSkipVfxPhase = [] { return false; },
        .isAutoAdvanceMode = [] { return false; },
        .isAutoRollDiceOn = [] { return false; },
    };

    FrameTimes most;
    for (auto type : {ExerciseType::BodyTraining, ExerciseType::Dash, ExerciseType::Lifting, ExerciseType::PowerShoot,
                      ExerciseType::ImageTraining}) {
        exercise.exerciseType = type;
        auto show = World::Find<pages::ExerciseRateLotteryUI>();
        Veteran::Run(show->PrepareAsync(exercise, {}));
        // The play is started but not awaited, so that the loop below can drive it and time each
        // frame separately.
        Task<> play = show->PlayAsync(pace, {});
        double sum = 0;
        int32_t frames = 0;
        for (; !play.IsDone(); ++frames) {
            double start = Clock::RealTime();
            Veteran::PlayFrame();
            double milliseconds = (Clock::RealTime() - start) * 1000;
            sum += milliseconds;
            most.longest = std::max(most.longest, milliseconds);
        }
        // The mean is taken for each type, and the highest one counts: means of 2, 5 and 3 give 5.
        // It may belong to another type than the longest frame does. A play without any frame
        // would give NaN, which std::max ignores here because the comparison is false.
        most.mean = std::max(most.mean, sum / frames);
        // The show is closed before the next type is prepared, and outside the timed loop.
        Veteran::Run(show->CloseAsync(pace, {}));
    }
    return most;
}

const benchmarks::Factor drawnMean("exercise/milliseconds_of_drawn_frame", 4,
                                   [] { return MeasureExercise(false).mean; });
const benchmarks::Factor drawnLongest("exercise/milliseconds_of_longest_drawn_frame", 16,
                                      [] { return MeasureExercise(false).longest; });
const benchmarks::Factor mean("exercise/milliseconds_of_frame", 4, [] { return MeasureExercise(true).mean; });
const benchmarks::Factor longest("exercise/milliseconds_of_longest_frame", 16,
                                 [] { return MeasureExercise(true).longest; });

}  // namespace
