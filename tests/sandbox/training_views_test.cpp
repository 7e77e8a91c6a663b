/*
 * Shows views of a training with made-up progress data, works them with simulated touches, and
 * checks what they report and what stands on the screen. A test gets its view from Show, runs the
 * view's tasks to their end with Run, and lets a number of frames pass with Frames before it
 * touches or reads anything that moves. What a view reports comes through events, which write into
 * variables of the test. The pace handed to banners is shared by the tests and skips what can be
 * skipped. Pictures are saved on the way.
 */
#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/training/sugoroku_board_map_ui.h"
#include "engine_core/common_ui/training/training_board_piece_ui.h"
#include "engine_core/common_ui/training/training_condition_ui.h"
#include "engine_core/common_ui/training/training_map_change_ui.h"
#include "engine_core/common_ui/training/training_pace.h"
#include "engine_core/pages/training/dice_roll_change_ui.h"
#include "engine_core/pages/training/exercise_action_hand_ui.h"
#include "engine_core/pages/training/training_choice_ui.h"
#include "engine_core/pages/training/training_menu_windows.h"
#include "engine_core/pages/training/training_stock_dice_hand_ui.h"
#include "engine_core/save_data/local_save_manager.h"
#include "tests/sandbox/shown_views.h"
#include "tests/support/made_up_training.h"

namespace engine_core::pages {
namespace {

using common_data::ExerciseActionHandCardData;

// Views of a training that no page uses yet.
class TrainingViews : public ShownViews {
protected:
    // The highest speed.
    const common_ui::TrainingPace pace = {.vfxSpeed = [] { return 2.0f; }, .shouldSkipVfxPhase = [] { return true; }};
};

// The first touch on a card brings it into focus, and a tap on the card in focus plays it. Holding
// a card focuses it as well and asks for its explanation. So holding card 1 and tapping card 3
// twice gives looked {1, 3}, explained {1} and played {3}.
TEST_F(TrainingViews, AHandIsLookedAtAndThenPlayed) {
    auto hand = Show<ExerciseActionHandUI>("ExerciseActionHandUI");
    auto progress = New<common_data::TrainingProgressData>(made_up_training::AtRoll());
    const auto& cards = progress->exerciseData.actionHandData;
    Run(hand->PrepareOpenAsync(cards, 2, {}));
    Run(hand->OpenAsync({}));
    Frames(30);
    SavePicture("hand");
    List<int32_t> looked, played, explained;
    // Makes one listener for each list. The returned lambda outlives this call, but its reference
    // leads to the list in the test and not to anything inside note.
    auto note = [&](List<int32_t>& places) {
        return [&places](const ExerciseActionHandCardData& card) { places.Add(card.index); };
    };
    hand->OnFocus().Subscribe(*hand, note(looked));
    hand->OnRequestAction().Subscribe(*hand, note(played));
    hand->OnRequestOpenDetail().Subscribe(*hand, note(explained));
    Run(TestPointer::Hold(TestPointer::MiddleOf(hand->handCards[1]->Owner()), 1));
    Frames(20);
    Tap(hand->handCards[3]->Owner());
    Frames(20);
    EXPECT_EQ(hand->CurrentFocusHandCard()->index, 3);
    // Card 3 is in focus since the last tap, so this one plays it and adds no second 3 to the
    // looked list.
    Tap(hand->handCards[3]->Owner());
    Frames(20);
    SavePicture("hand_played");
    EXPECT_EQ(looked, (List<int32_t>{1, 3}));
    EXPECT_EQ(explained, List<int32_t>{1});
    EXPECT_EQ(played, List<int32_t>{3});
    bool rolls = false;
    // The task gets a callback to call while the hand closes. It must have been called by the time
    // the task is done.
    Run(hand->CloseAsync([&] { rolls = true; }, {}));
    EXPECT_TRUE(rolls);
}

TEST_F(TrainingViews, ARollIsChangedToANumber) {
    auto numbers = Show<DiceRollChangeUI>("DiceRollChangeUI");
    // With 4 as the highest number, items 0 to 3 stand for the numbers 1 to 4. So items[2] is the
    // number 3, and items[4], which would be 5, has to be hidden.
    numbers->Open(4);
    Frames(30);
    SavePicture("numbers");
    // None of the choices is 0, so a 3 in the end can only have come through the event.
    int64_t wanted = 0;
    numbers->OnRequestAction().Subscribe(*numbers, [&](int64_t number) { wanted = number; });
    const SceneObject& three = numbers->choice->items[2]->Owner();
    {
        // Touches are ignored as long as this object lives. The braces end its life before the
        // next tap, which would otherwise be ignored too.
        ScopedHold stillMoving = numbers->IgnoreTouches();
        Tap(three);
        EXPECT_FALSE(numbers->CurrentFocusDiceRoll());
    }
    Frames(20);
    Tap(three);
    EXPECT_EQ(numbers->CurrentFocusDiceRoll(), 3);
    Frames(20);
    // The number has to be in focus before a tap requests it. That is why the same item is tapped
    // twice, with frames in between.
    Tap(three);
    EXPECT_EQ(wanted, 3);
    EXPECT_FALSE(numbers->choice->items[4]->Owner().IsActiveSelf());
}

// The last choice has left the dice small or large.
TEST_F(TrainingViews, DiceStandInOneRowEachTime) {
    auto hand = Show<TrainingStockDiceHandUI>("TrainingStockDiceHandUI");
    auto dice = common_data::TrainingProgressData(made_up_training::AtRoll()).exerciseData.diceHandData;
    // Binds the same dice again and reads their places after 30 frames, when they have come to
    // rest. The places are compared exactly, so even a small shift left over from the first
    // opening would fail the test.
    auto open = [&] {
        hand->BindDiceList(dice.handDiceDataList);
        Run(hand->OpenAsync({}));
        Frames(30);
        std::vector<Vector3> places;
        for (const auto& item : hand->diceChoice->items) places.push_back(item->GetTransform().LocalPosition());
        return places;
    };
    auto before = open();
    // Choosing a die, confirming and closing leaves the view in the state from which the second
    // opening has to recover.
    Tap(hand->diceChoice->items[1]->Owner());
    Run(hand->ConfirmAsync({}));
    Run(hand->CloseAsync({}));
    auto after = open();
    SavePicture("dice");
    EXPECT_EQ(after, before);
}

TEST_F(TrainingViews, BannersComeAndGo) {
    using enum common_data::SugorokuBoardMapChangeEffectType;
    auto change = Show<common_ui::SugorokuBoardMapChangeTriggeredUI>("SugorokuBoardMapChangeTriggeredUI");
    // None is among the types because its task must come to an end too, although there is no
    // effect to show.
    for (auto type : {None, GradeUpPieceEffect, AddPieceEffect, AddPieceItem}) {
        Run(change->OpenAndWaitCloseAsync(type, pace, {}));
    }
    EXPECT_TRUE(change->addPieceItemUI->Get<common_ui::UITransitionAnimator>()->IsCloseState());
    for (const char* name : {"SugorokuBoardMapChangeTriggeredLastUI", "ExerciseDiceRollChangeNotAvailableUI"}) {
        auto banner = Show<common_ui::TrainingTwofoldTriggeredUI>(name);
        // The task is started without Run, so that the test can look at the banner halfway. After
        // 15 frames it must still be there, even at the highest speed. The true selects the other
        // message, which is checked at the end.
        Task<> shown = banner->OpenAndWaitCloseAsync(true, pace, {});
        Frames(15);
        EXPECT_FALSE(shown.IsDone());
        SavePicture(name);
        Run(shown);
        EXPECT_TRUE(banner->otherMessage->IsActiveSelf());
    }
    Run(Show<common_ui::TrainingTriggeredUI>("ExerciseDiceRerollChargesLimitUI")->OpenAndWaitCloseAsync(pace, {}));
}

TEST_F(TrainingViews, TellHowHeFeelsAndWhatCountsLess) {
    auto condition = Show<common_ui::TrainingConditionUI>("TrainingConditionUI");
    // The two values are far enough apart to lie in the first and the last level. Going from 10 to
    // 90 must therefore close the first level and open the last.
    auto tired = common_data::TrainingConditionData::Of(10), well = common_data::TrainingConditionData::Of(90);
    Run(condition->OpenAsync(tired, {}));
    auto trainee = New<common_data::PlainCharacterMasterWrapData>(10020001);
    Run(condition->NextOpenAsync(trainee, tired, well, {}));
    EXPECT_TRUE(condition->levels.First()->IsCloseState());
    EXPECT_TRUE(condition->levels.Last()->IsOpenOrIdleState());

    auto news = Show<common_ui::TrainingProcessAnnounceUI>("TrainingProcessAnnounceUI");
    // One value of 9000 is enough for the announcement to appear, while the other six are 0.
    news->SetData(common_data::CharacterStatus({9000, 0, 0, 0, 0, 0, 0}));
    news->ShowIfNeedAnnounce();
    EXPECT_TRUE(news->Owner().IsActiveSelf());
    SavePicture("condition");
}

TEST_F(TrainingViews, TheMapShowsWhereARollLeads) {
    auto map = Show<common_ui::SugorokuBoardMapUI>("SugorokuBoardMapUI");
    common_data::TrainingProgressData progress(made_up_training::AtRoll());
    Run(map->SetForwardDirectionMapDataAsync(4, progress.trainingDeckData.trainee->CharacterData(),
                                             progress.boardData.sugorokuBoardData.mapData, {}));
    float start = map->traineePin->LocalPosition().x;
    // No goal has been marked yet, so the pin has to stay where it is instead of running to some
    // default place.
    Run(map->MoveCurrentPinToGoalAsync(0.1f, {}));
    EXPECT_EQ(map->traineePin->LocalPosition().x, start);
    auto effects = Show<common_ui::SugorokuBoardPieceEffectListUI>("SugorokuBoardPieceEffectListUI");
    const auto& board = *progress.boardData.sugorokuBoardData.mapData;
    // Three pieces fill the texts 0 to 2. The text at 3 has no piece left and has to be hidden.
    effects->SetData({board.FindPiece(1), board.FindPiece(5), board.FindPiece(9)});
    EXPECT_FALSE(effects->effectTexts[2]->Text().empty());
    EXPECT_FALSE(effects->effectTexts[3]->Owner().IsActiveSelf());

    map->MarkMoveGoals({4});
    SavePicture("map");
    Run(map->MoveCurrentPinToGoalAsync(0.1f, {}));
    // Goal 4 is three pieces ahead of piece 1, so the pin moves by 3 * pieceDistance.x.
    EXPECT_EQ(map->traineePin->LocalPosition().x, start + 3 * map->pieceDistance.x);
}

TEST_F(TrainingViews, WhoRestsNeedNotBeAskedAgain) {
    // A reference into the save data, not a copy. The last check reads through it what the window
    // has written.
    bool& asks = save_data::LocalSaveManager::SaveData().LocalConfigData.trainingData.isConfirmationRest;
    asks = true;
    // The task ends with a button of the window, so waiting for it here would block the test
    // before it can tap anything. Its answer is collected at the end.
    Task<bool> answer = common_ui::Open<TrainingRestActionConfirmationModal>({}, {});
    while (!ui->modalManager->GetTopModalWindow()) Frames(1);
    Frames(40);
    SavePicture("rest");
    const SceneObject& window = ui->modalManager->GetTopModalWindow()->Owner();
    // The toggle comes before the button, because the button closes the window and ends the
    // question.
    Tap(window.GetInChildren<common_ui::CommonToggle>()->Owner());
    Tap(*window.Find("Panel/Content/Buttons/Yes"));
    EXPECT_TRUE(Run(answer));
    EXPECT_FALSE(asks);
}

}  // namespace
}  // namespace engine_core::pages
