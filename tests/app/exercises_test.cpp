#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_ui/training/training_card_ui.h"
#include "engine_core/common_ui/training/training_header_card_hand_ui.h"
#include "engine_core/pages/exercises/exercise_rate_lottery_ui.h"
#include "engine_core/pages/training_board/sugoroku_board_world_ui_manager.h"
#include "engine_core/scenes/scene_type.h"
#include "engine_core/scenes/training_scene_event_receiver.h"
#include "platform/render/screen.h"
#include "platform/ui/pointers.h"
#include "tests/app/played_game.h"
#include "tests/support/made_up_training.h"

namespace app {

using namespace common_data;
using pages::ExerciseRateLotteryUI;
using pages::ExerciseShow;

// A training that has just begun, with six hands to show.
class Exercises : public PlayedGame {
protected:
    void SetUp() override {
        Screen::Open({.title = "Training", .width = 540, .height = 960});
        BeginAtHome();
        auto progress = New<TrainingProgressData>(made_up_training::AtRoll());
        Detach(scenes::SceneManager::LoadSceneAsync(
            scenes::SceneType::TrainingScene,
            New<scenes::TrainingSceneArgs>(scenes::TrainingPageStartType::ReturnFromInGame, progress)));
        See("Bar/Go");
        Settle();  // the header has to be there, too
        exercise = {.trainee = progress->trainingDeckData.trainee->CharacterData(),
                    .hand = progress->exerciseData.actionHandData.handCardDataList,
                    .exerciseType = ExerciseType::Dash,
                    .before = progress->currentTrainingProcessCharacterData->Status(),
                    .coach = {.isCoach = true}};
        exercise.after = exercise.before + exercise.before;
        for (const auto& supporter : progress->trainingDeckData.AllCharacters()) {
            if (exercise.supporters.Count() < 3) exercise.supporters.Add(supporter->CharacterData());
        }
        exercise.combos = ExerciseActionHandComboResultData::ListOf(
            {{.mTrainingCardRoleComboId = 2, .cardIndexList = {0, 1}, .addRate = 2000},
             {.mTrainingCardRoleComboId = 3, .cardIndexList = {0, 1, 2, 3}, .addRate = 6000},
             {.mTrainingCardRoleComboId = 5, .cardIndexList = {2, 3, 4}, .addRate = 9000},
             {.mTrainingCardRoleComboId = 2, .cardIndexList = {3, 4}, .addRate = 2000},
             {.mTrainingCardRoleComboId = 3, .cardIndexList = {1, 2, 3, 4}, .addRate = 3000},
             {.mTrainingCardRoleComboId = 5, .cardIndexList = {0, 3, 4}, .addRate = 4000}},
            exercise.hand);
    }
    void TearDown() override { Screen::Close(); }

    ExerciseShow exercise;
    common_ui::TrainingPace pace{
        .vfxSpeed = [] { return 1.0f; },
        .shouldSkipVfxPhase = [] { return false; },
        .isAutoAdvanceMode = [] { return false; },
        .isAutoRollDiceOn = [] { return false; },
    };
};

TEST_F(Exercises, ShowWhatTheHandHasComeTo) {
    auto show = World::Find<ExerciseRateLotteryUI>();
    ASSERT_EQ(exercise.combos.Count(), 6);
    Run(show->PrepareAsync(exercise, {}));
    Task<> play = show->PlayAsync(pace, {});
    int32_t frames = 0;
    int64_t highest = 0, last = 0;
    for (; !play.IsDone(); ++frames) {
        Frame();
        last = std::atoll(show->rateRouletteUI->rateText->Text().c_str());
        highest = std::max(highest, last);
        if (frames % 25 == 20) Screen::SavePicture(testing::TempDir() + "exercise_" + std::to_string(frames) + ".png");
    }
    play.Result();
    EXPECT_THAT(frames / 30.0, testing::AllOf(testing::Gt(5), testing::Lt(8)));
    // Each hand adds something, so the highest number on the screen is also the last one.
    EXPECT_GT(last, 100);
    EXPECT_EQ(highest, last);

    // The cards of the next hand are invisible until they are dealt.
    auto header = pages::SugorokuBoardWorldUIManager::Instance()->trainingHeaderCardHandUI;
    Run(header->OpenAsync(false, {}));
    EXPECT_EQ(header->trainingCards[0]->GetTransform().LocalScale().x, 0);

    // A single touch at the end is enough.
    Run(show->PrepareAsync(exercise, {}));
    play = show->PlayAsync(pace, {});
    int32_t untouched = std::exchange(frames, 0);
    for (; !play.IsDone(); ++frames) {
        Frame();
        if (frames == untouched - 22) Detach(TestPointer::Tap({270, 480}));
    }
    EXPECT_LT(frames, untouched - 8);

    // A touch at the beginning shortens the show to less than three seconds.
    Run(show->PrepareAsync(exercise, {}));
    play = show->PlayAsync(pace, {});
    for (frames = 0; !play.IsDone(); ++frames) {
        Frame();
        if (frames == 15) Detach(TestPointer::Tap({270, 480}));
    }
    EXPECT_LT(frames / 30.0, 3);

    // At the highest speed the show is even shorter, also with a last spurt.
    pace.shouldSkipVfxPhase = [] { return true; };
    pace.vfxSpeed = [] { return 2.0f; };
    exercise.lastSpurt = {{.ratePer10000 = 5000, .rateType = 1}};
    Run(show->PrepareAsync(exercise, {}));
    play = show->PlayAsync(pace, {});
    for (frames = 0; !play.IsDone(); ++frames) Frame();
    EXPECT_LT(frames / 30.0, 2);
    Run(show->CloseAsync(pace, {}));
}

}  // namespace app
