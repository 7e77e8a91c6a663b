/*
 * Tries pages, banners and walkers of a training one at a time, in a scene that has been loaded
 * from a made-up reply. SetUp builds progress from reply, enters the training with it and waits
 * for the board; derived fixtures change reply in their constructors, early enough for that. Some
 * tests then open pages or place prefabs themselves and run the returned tasks with pace. Others
 * queue prepared replies for training/progress and press Bar/Go, so that the scene plays through a
 * turn, while they open windows or touch the screen to see how it reacts.
 */
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/training_action_log_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/skills/training_deck_skill_windows.h"
#include "engine_core/common_ui/training/training_auto_play.h"
#include "engine_core/common_ui/training/training_condition_ui.h"
#include "engine_core/common_ui/training/training_pace.h"
#include "engine_core/common_ui/training/training_popup_base.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/events.h"
#include "engine_core/networking/prepared_replies.h"
#include "engine_core/pages/exercises/exercise_banners.h"
#include "engine_core/pages/exercises/exercise_rate_lottery_ui.h"
#include "engine_core/pages/training/training_card_swap_ui.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "engine_core/pages/training/training_selected_skill_notice.h"
#include "engine_core/pages/training_board/sugoroku_board_character_pin_renderer.h"
#include "engine_core/pages/training_board/sugoroku_board_npc_walkers.h"
#include "engine_core/pages/training_board/sugoroku_board_world_manager.h"
#include "engine_core/pages/training_board/sugoroku_board_world_ui_manager.h"
#include "engine_core/pages/training_events/skill_reward_views.h"
#include "engine_core/pages/training_events/training_battle_triggered_ui.h"
#include "engine_core/pages/training_events/training_event_rest_page.h"
#include "engine_core/pages/training_events/training_event_result_page_manager.h"
#include "engine_core/pages/training_results/training_result_windows.h"
#include "engine_core/scenes/scene_type.h"
#include "engine_core/scenes/training_scene_event_receiver.h"
#include "engine_core/utilities/camera_output_sender.h"
#include "platform/assets/assets.h"
#include "platform/device/json_files.h"
#include "platform/render/screen.h"
#include "tests/app/played_game.h"
#include "tests/support/made_up_training.h"

namespace app {

using namespace common_data;
using pages::TrainingPageArgs;
using pages::TrainingPageType;
using pages::TrainingRootPageManager;

// Parts of a training that the server on this machine doesn't use, but others may.
class TrainingExtras : public PlayedGame {
protected:
    // Derived fixtures pass another reply or edit it in their constructor body. GoogleTest
    // constructs the fixture before it calls SetUp, where the reply is turned into progress, so a
    // change made in a test's body comes too late for the scene.
    explicit TrainingExtras(networking::TrainingProgressAPIResponse reply = made_up_training::AtRoll())
        : reply(std::move(reply)) {}
    void SetUp() override {
        Screen::Open({.title = "Training", .width = 540, .height = 960});
        BeginAtHome();
        reply.pending.goalList[0].goalDescription = "Win a match";
        reply.pending.goalList[1].goalDescription = "Reach 3,000 combat power";
        progress = New<TrainingProgressData>(reply);
        Detach(scenes::SceneManager::LoadSceneAsync(
            scenes::SceneType::TrainingScene,
            New<scenes::TrainingSceneArgs>(scenes::TrainingPageStartType::ReturnFromInGame, progress)));
        See("Bar/Go");
        Settle();  // the header has to be there, too
        // After a restart, the player sees the board, whether a story has been told or not.
        EXPECT_TRUE(World::Find<utilities::CameraOutputSender>()->AttachedCamera()->IsEnabled());
    }
    void TearDown() override {
        progress = nullptr;
        Screen::Close();
    }
    void Picture(const std::string& name) { PlayedGame::Picture("training_" + name); }
    // Waits for this number of frames, and saves a picture of something that moves.
    void Show(const std::string& name, int32_t frames) {
        for (int32_t i = 0; i < frames; ++i) Frame();
        Screen::SavePicture(testing::TempDir() + "training_" + name + ".png");
    }
    // Whether something stays as it is for some seconds.
    static bool Stays(const std::function<bool()>& isSo) {
        bool hasStayed = true;
        for (int32_t i = 0; i < 300; ++i) {
            Frame();
            // The 300 frames are drawn even after a failure, and one bad frame is enough to give
            // false. A check of the last frame alone would miss something that appears and goes
            // again.
            hasStayed &= isSo();
        }
        return hasStayed;
    }
    // Adds a view to the board that no page contains.
    template <class T>
    Link<T> Place(const std::string& file) {
        // Frames go on while the file loads. The copy is hung under the root page manager, which
        // keeps it after the local reference ends; the caller gets a link, and destroys the view's
        // owner if it must go before the scene does.
        auto load = Assets::Load<SceneObject>(file);
        while (!load.IsDone()) Frame();
        Ref<SceneObject> view = Copy(load.Result().get(), &TrainingRootPageManager::Instance()->Owner());
        return view->GetInChildren<T>(true);
    }

    networking::TrainingProgressAPIResponse reply;
    Ref<TrainingProgressData> progress;
    // Normal speed, nothing skipped, and no waiting for a touch, so a show that is run with this
    // pace can end by itself. A test that replaces one of the functions for a while has to set it
    // back before the next show.
    common_ui::TrainingPace pace{
        .vfxSpeed = [] { return 1.0f; },
        .shouldSkipVfxPhase = [] { return false; },
        .isAutoAdvanceMode = [] { return true; },
        .isAutoRollDiceOn = [] { return true; },
    };
};

TEST_F(TrainingExtras, CanBeSeen) {
    Detach(common_ui::Open<pages::TrainingScenarioProgressModal>({progress->turnData.sectionDataList}, {}));
    See("TrainingScenarioProgressModal/Close");
    Picture("progress");
    Tap("TrainingScenarioProgressModal/Close");

    auto root = TrainingRootPageManager::Instance();
    using Row = master_data::TrainingRouletteDisplayMasterObject;
    constexpr int64_t Other = 1, Usual = 2;
    int64_t scenario = progress->subActionData.scenarioId, event = progress->eventData.trainingEventMId;
    int64_t id = 0;
    for (auto [name, target] : {std::pair("Deep sleep", Other),
                                {"A short nap", event},
                                {"A walk by the sea", Usual},
                                {"A walk by the sea", Usual},
                                {"A good book", Other}}) {
        // The rows get the ids 1 to 5 and must be in the table before Find and the page read it.
        // The second has the event as its target, and counted from 0 its name has index 1, as
        // expected below.
        Tables().TrainingRouletteDisplayMaster().UpdateLocalData(New<Row>(Row::RecordType{
            .id = ++id, .name = name, .mTrainingScenarioId = scenario, .type = 1, .targetValue = target}));
    }
    auto outcomes = pages::RestOutcomes::Find(scenario, event);
    EXPECT_EQ(outcomes.nameIndex, 1);
    EXPECT_EQ(outcomes.rank, 2);
    Detach(root->OpenPageAsync(To(TrainingPageType::TrainingEventRest, {progress}), {.isAddedToStack = false}, {}));
    See("TrainingEventRestPage");
    // The pictures add up: the second is taken 30 frames after the first, 72 after the page was
    // seen, when the roll should have come to its end.
    Show("rest_rolls", 42);
    Show("rest_result", 30);
}

// Some rests of the server on this machine have no story.
TEST_F(TrainingExtras, LeaveSomeRestsToTheWheel) {
    constexpr int64_t Wheel = 2025, Story = 2021;
    reply.pending.mTrainingScenarioId = 2;
    reply.trainingEvent.eventType = static_cast<int64_t>(TrainingEventType::Rest);
    // Scenario and type are the same in both rounds, so the event's id alone decides: 2025 gives
    // true, 2021 gives false.
    for (int64_t event : {Wheel, Story}) {
        reply.trainingEvent.mTrainingEventId = event;
        EXPECT_EQ(pages::RestOutcomes::IsLeftToWheel(*New<TrainingProgressData>(reply)), event == Wheel);
    }
}

TEST_F(TrainingExtras, TellOnceThatTheBoardHasChanged) {
    reply.pending.sugorokuChangeEffectType = static_cast<int64_t>(SugorokuBoardMapChangeEffectType::AddPieceItem);
    auto changed = New<TrainingProgressData>(reply);
    auto& board = *pages::SugorokuBoardWorldUIManager::Instance();
    // With atk at 9000 the notice finds something to announce, which the check after it confirms.
    // TrainingExchange uses the same value for its trainee.
    board.processAnnounceUI->SetData(CharacterStatus::Of(networking::TrainingCardReward{.atk = 9000, .param1 = 10}));
    board.processAnnounceUI->ShowIfNeedAnnounce();
    EXPECT_TRUE(board.processAnnounceUI->Owner().IsActiveSelf());
    Task<> told = board.TellMapChangeAsync(changed, pace, {});
    Show("board_changed", 20);
    EXPECT_FALSE(told.IsDone());
    Run(told);
    // The same change is told a second time. The task is done as soon as it is returned, so no
    // frame was spent on it.
    EXPECT_TRUE(board.TellMapChangeAsync(changed, pace, {}).IsDone());
}

// Each message waits for the player. Here the next one replaces it.
TEST_F(TrainingExtras, AreToldAmongTheResultsOfAnEvent) {
    using enum pages::TrainingEventResultPageType;
    auto before = made_up_training::AtRoll();
    before.pending.practiceProgressList[0].level = 2;
    auto after = made_up_training::AtRoll();
    after.eventReward.abilityFluctuationList = {{301, 1, 0, 1}, {102, 1, 0, 1}};
    // The pages get both states: the first argument is the training after the action, and the log
    // keeps the one before, where practice 0 was at level 2. The log has no card here, hence the
    // empty reference.
    TrainingPageArgs arguments{
        New<TrainingProgressData>(after),
        New<TrainingActionLogData>(New<TrainingProgressData>(before), Ref<OwnedExerciseCardData>(), -1)};
    Detach(TrainingRootPageManager::Instance()->OpenPageAsync(To(TrainingPageType::TrainingEventResult, arguments),
                                                              {.isAddedToStack = false}, {}));
    See("EventResultAcquireSkillPage/Learned/Panel/Next");
    Picture("board");
    Ref<pages::TrainingEventResultPageManager> chain = World::Find<pages::TrainingEventResultPageManager>();
    for (auto page : {EventResultExerciseLevelUp, EventResultAcquireUniqueSkill, EventResultExtraTurnRight}) {
        Detach(chain->OpenPageAsync(To(page, arguments), {.isAddedToStack = false}, {}));
        See(NameOf(page) + "Page");
        Picture(NameOf(page));
    }
    Tap("EventResultExtraTurnRightPage/Everywhere");
    See("Bar/Go");
}

TEST_F(TrainingExtras, CutIntoThePractice) {
    auto trainee = progress->trainingDeckData.trainee->CharacterData();
    // The call that makes the task is evaluated before play starts, so the show is already under
    // way during the 14 frames. It must last longer than them; then the picture is taken without
    // another frame, and the rest is run to the end.
    auto play = [this](const std::string& name, Task<> show) {
        for (int32_t i = 0; i < 14; ++i) Frame();
        EXPECT_FALSE(show.IsDone()) << name;
        Show(name, 0);
        Run(show);
    };
    // The hand of cards stays hidden until this variable goes out of scope at the end of the test,
    // so the hold must be kept in a variable.
    ScopedHold hiddenHand = pages::SugorokuBoardWorldUIManager::Instance()->HideCardDeck();
    auto coach = Place<pages::ExerciseCoachTriggeredUI>("Controls/ExerciseBanners.prefab");
    // One prefab holds the banners used here. The coach's is found by Place, and the others
    // through its parent.
    SceneObject& banners = *coach->Owner().Parent();
    play("coach", coach->OpenAndWaitCloseAsync(pace, {}));
    play("extra_bonus", banners.GetInChildren<pages::ExerciseExtraBonusTriggeredUI>()->OpenAndWaitCloseAsync(pace, {}));
    auto superCoach = banners.GetInChildren<pages::ExerciseSuperCoachTriggeredUI>();
    Run(superCoach->PrepareOpenAsync(20011001, {}));
    play("super_coach", superCoach->OpenAndWaitCloseAsync(pace, {}));
    auto cutIn = banners.GetInChildren<pages::ExerciseCharacterCutInUI>();
    Run(cutIn->PrepareOpenAsync(trainee, {}));
    Run(cutIn->OpenAsync(pace, {}));
    Show("cut_in", 5);
    Run(cutIn->CloseAsync(pace, {}));

    // If the player skips such scenes, nothing is shown.
    pace.shouldSkipVfxPhase = [] { return true; };
    // Done on return means that not even one frame passed. The function is set back afterwards,
    // because the shows below use the same pace and would be skipped, too.
    EXPECT_TRUE(coach->OpenAndWaitCloseAsync(pace, {}).IsDone());
    pace.shouldSkipVfxPhase = [] { return false; };

    auto challenger = Place<pages::TrainingBattleTriggeredUI>("TrainingEventAdvPrePerformancePage.prefab");
    auto match = ReadJsonFile<networking::BattleV2ClientData>("sandbox/battles/friendly.json");
    Formation rivals(match, static_cast<int64_t>(in_games::BattleTeamSideType::Right));
    Task<> challenge = challenger->OpenAndWaitCloseAsync(rivals.Slots()[rivals.CaptainIndex()].character,
                                                         TrainingBattleType::Guerrilla, pace, {});
    Show("challenger", 45);
    Run(challenge);

    auto rate = Place<pages::ExerciseStatusGainRateRouletteUI>("Controls/ExerciseStatusGainRateRouletteUI.prefab");
    rate->Reset();
    rate->SetStatus(CharacterStatus::Of(networking::TrainingCardReward{.atk = 12}));
    Run(rate->StopAsync(130, 1, {}));
    Show("board_rate", 10);
    // Taken off the board, or it could be in the pictures of the skills that follow.
    Destroy(&rate->Owner());

    auto learned = Place<pages::InstructionSkillRewardUI>("Controls/InstructionSkillRewardUI.prefab");
    auto skills = OwnedBattleSkillData::ListOf(List<networking::WrapperIntList>{{{301, 1}}, {{102, 1}}, {{203, 1}}});
    Task<> list = learned->OpenAndWaitCloseAsync("Skills", skills, trainee, pace, {});
    Show("skills_one_by_one", 12);
    Show("skills_all", 15);
    Run(list);
}

// The rates belong to hands that nobody has played.
TEST_F(TrainingExtras, TryTheShowWithOtherHands) {
    auto show = World::Find<pages::ExerciseRateLotteryUI>();
    // The show takes its combinations from testComboData now, and not from the hand. One id is 5,
    // another 999, and the last entry sets no id, just a calculationType.
    show->useTestComboData = true;
    show->testComboData = {{.masterComboId = 5}, {.masterComboId = 999}, {.calculationType = 2}};
    CharacterStatus status = progress->currentTrainingProcessCharacterData->Status();
    // The status after is twice the one before, so a value gains exactly as much as it had: 100
    // would become 200.
    Run(show->PrepareAsync({.trainee = progress->trainingDeckData.trainee->CharacterData(),
                            .hand = progress->exerciseData.actionHandData.handCardDataList,
                            .before = status,
                            .after = status + status},
                           {}));
    Task<> play = show->PlayAsync(pace, {});
    Show("other_hands", 100);
    Run(play);
    Run(show->CloseAsync(pace, {}));
}

// Every frame is drawn, because characters only walk while the player can see them.
TEST_F(TrainingExtras, WhoCameForATalkWalksAwayAgain) {
    auto board = pages::SugorokuBoardWorldManager::Instance();
    Run(board->PlayEventMainTalkerEnteringAnimationAsync(New<PlainCharacterMasterWrapData>(10012001), {}));
    // Opening the page for a turn sends the visitor away. It isn't awaited, because the walk has
    // to be watched frame by frame. The page may be the one already open, which mayBeShownAlready
    // allows.
    Detach(TrainingRootPageManager::Instance()->OpenPageAsync(To(TrainingPageType::TrainingRoleTurnAction, {progress}),
                                                              {.isAddedToStack = false, .mayBeShownAlready = true},
                                                              {}));
    int32_t frames = 0;
    for (; board->IsEventMainTalkerStillExisting(); ++frames) {
        // Ends the test if he stays, since the loop has no other limit. The pictures share one
        // name, so each replaces the one before.
        ASSERT_LT(frames, 300);
        Show("talker", 1);
    }
    // Fewer frames would mean that he was simply removed and didn't walk.
    EXPECT_GT(frames, 15);
}

// A character who has stayed at his place walks further the next time.
TEST_F(TrainingExtras, WhoStoodStillWalksOn) {
    using Walker = pages::SugorokuBoardNpcCharacterController;
    Ref<Walker> other = World::Find<Walker>(false);
    // A copy gets patterns of its own and leaves the board's walker as it was. It is switched on
    // after the patterns are set, so it can't start with the copied ones.
    Ref<Walker> walker = Copy(&other->Owner(), other->Owner().Parent())->Get<Walker>();
    // The field is reached by its name, and nothing checks the cast, so name and list type here
    // must change together with the class. The first pattern has one place, {3, 1}, where he
    // stands still; the second leads on to {5, 1}, and he moves if he gets that far.
    auto field = ComponentClass::FindField(*walker, "movePatterns");
    *static_cast<List<pages::SugorokuBoardNpcActionSetting>*>(field->address) = {{.places = {{3, 1}}},
                                                                                 {.places = {{3, 1}, {5, 1}}}};
    walker->Owner().SetActive(true);
    Run(walker->SetCharacterDataAsync(New<PlainCharacterMasterWrapData>(10012001), {}));
    walker->StartWalking(*World::Find<pages::SugorokuBoardNpcCharacterManager>(false));
    auto place = [pin = walker->GetInChildren<pages::SugorokuBoardCharacterPinRenderer>()] {
        return pin->GetTransform().LocalPosition();
    };
    Run(tour->Until("him to walk", [&, start = place()] { return place() != start; }));
}

// The player looks at the map while the trainee runs, and again while he goes on after the exchange.
TEST_F(TrainingExtras, WaitForWhoLooksAtAWindow) {
    // Replies for the same path are handed out in this order: the roll gets the exchange, and the
    // exchange gets the next turn.
    ScopedHold replies =
        networking::PrepareReplies({{.path = "training/progress", .reply = {WriteJson(made_up_training::AtExchange())}},
                                    {.path = "training/progress", .reply = {WriteJson(made_up_training::AtRoll())}}});
    // Keeps the map open for the 300 frames of Stays and reports whether the condition held in
    // each of them. The map is closed before the result is returned, so the training can go on in
    // either case.
    auto lookAtMap = [this](const std::function<bool()>& isWaiting) {
        Tap("Header/Way");
        See("TrainingSugorokuBoardLargeMapModal/Close");
        bool hasWaited = Stays(isWaiting);
        Tap("TrainingSugorokuBoardLargeMapModal/Close");
        return hasWaited;
    };
    auto page = [] { return TrainingRootPageManager::Instance()->CurrentPageType(); };
    Tap("Bar/Go");
    EXPECT_TRUE(lookAtMap([] { return !World::Find<pages::TrainingCardSwapUI>(); }));
    Tap("Swap/Panel/Keep");
    EXPECT_TRUE(lookAtMap([&] { return page() == TrainingPageType::TrainingRoleTurnAction; }));
    Run(tour->Until("the practice", [&] { return page() == TrainingPageType::TrainingEventResult; }));
}

// From the exchange to the next turn, nobody can leave the training. So the player can't open its menu.
TEST_F(TrainingExtras, KeepTheMenuClosedWhileTheyTellWhatWasFound) {
    auto arrival = made_up_training::AtExchange(), find = made_up_training::AtRoll();
    constexpr int64_t ToPlaceWithoutCards = 3;
    // A roll of 3 ends on a place without cards, and the board's list is emptied to match, so the
    // scene has nothing to offer and goes straight on to what was found.
    arrival.pending.selectCardDice = {1, {ToPlaceWithoutCards}};
    arrival.pending.boardTrainingCardList.Clear();
    ScopedHold replies = networking::PrepareReplies({{.path = "training/progress", .reply = {WriteJson(arrival)}},
                                                     {.path = "training/progress", .reply = {WriteJson(find)}}});
    Ref<common_ui::CommonButton> menu = See("Bar/Menu")->Get<common_ui::CommonButton>();
    EXPECT_TRUE(menu->IsInteractable());
    Tap("Bar/Go");
    auto root = TrainingRootPageManager::Instance();
    // The three waits must come true in this order: the menu is locked, the result is shown, the
    // menu opens again.
    Run(tour->Until("the exchange", [&] { return !menu->IsInteractable(); }));
    Run(tour->Until("the result", [&] { return root->CurrentPageType() == TrainingPageType::TrainingEventResult; }));
    Run(tour->Until("the next turn", [&] { return menu->IsInteractable(); }));
}

// The trainee passes a check-point.
class TrainingRun : public TrainingExtras {
protected:
    // Runs after the base has stored its reply and before SetUp uses it, so the board is built
    // with this mark on the third entry of its list.
    TrainingRun() { reply.pending.sugorokuList[2].isCheckPoint = true; }
};

// He arrives while the menu is open. Nothing must be sent while the player leaves.
TEST_F(TrainingRun, LetsThePlayerLeaveAtItsEnd) {
    auto arrival = made_up_training::AtExchange();
    constexpr int64_t ToPlaceWithoutCards = 3;
    arrival.pending.selectCardDice = {1, {ToPlaceWithoutCards}};
    arrival.pending.boardTrainingCardList.Clear();
    ScopedHold replies =
        networking::PrepareReplies({{.path = "training/progress", .reply = {WriteJson(arrival)}},
                                    {.path = "training/progress", .reply = {WriteJson(made_up_training::AtRoll())}}});
    Tap("Bar/Go");
    Tap("Bar/Menu");
    auto leave = ResultOf(tour->See("TrainingPageMenuModal/Ways/Interrupt"))->Get<common_ui::CommonButton>();
    // The way out is locked while he runs and free once he has arrived. Without the first wait,
    // the second could be met before he has set off.
    Run(tour->Until("the trainee to run", [&] { return !leave->IsInteractable(); }));
    Run(tour->Until("him to arrive", [&] { return leave->IsInteractable(); }));
    Tap(leave->Owner());
    See("HomePage/Training");
    // Two replies were queued and the roll took the first. If the second can still be taken, no
    // further request was made.
    EXPECT_TRUE(networking::PreparedReplies::Next("training/progress")) << "the exchange was sent";
}

// Neither messages nor an exchange that is made by itself.
TEST_F(TrainingExtras, ShowNothingBehindAWindow) {
    auto open = [this] {
        Detach(common_ui::Tell({}, {}));
        See("SystemConfirmationModal/First");
    };
    // Closes the window after some seconds, and returns whether the training has waited.
    auto close = [this](const std::function<bool()>& isWaiting) {
        bool hasWaited = Stays(isWaiting);
        Tap("SystemConfirmationModal/First");
        return hasWaited;
    };
    auto& board = *pages::SugorokuBoardWorldUIManager::Instance();
    auto isTold = [banner = board.exerciseTriggeredUI->Get<common_ui::UITransitionAnimator>()] {
        return banner->IsOpenOrIdleState();
    };
    // Two cases: a window that is there before the message keeps it from appearing, and one that
    // opens during the message keeps it from ending.
    open();
    Task<> message = board.OpenAndWaitCloseExerciseTriggeredUIAsync(pace, {});
    EXPECT_TRUE(close([&] { return !isTold(); }));
    Run(tour->Until("the message", isTold));
    open();
    EXPECT_TRUE(close([&] { return !message.IsDone(); }));
    Run(message);

    auto exchange = made_up_training::AtExchange();
    // The second card is taken from the place and from the pending list alike, so that the two
    // don't contradict each other.
    exchange.pending.sugorokuList[4].availableTrainingCardList.RemoveAt(1);
    exchange.pending.boardTrainingCardList.RemoveAt(1);
    ScopedHold replies =
        networking::PrepareReplies({{.path = "training/progress", .reply = {WriteJson(exchange)}},
                                    {.path = "training/progress", .reply = {WriteJson(made_up_training::AtRoll())}}});
    auto root = TrainingRootPageManager::Instance();
    root->AutoPlay().SetExchangesCards(true);
    auto isOffered = [] { return bool(World::Find<pages::TrainingCardSwapUI>()); };
    Tap("Bar/Go");
    Run(tour->Until("the exchange", isOffered));
    open();
    EXPECT_TRUE(close(isOffered));
    Run(tour->Until("the practice", [&] { return root->CurrentPageType() == TrainingPageType::TrainingEventResult; }));
    // By the time the result is shown, the exchange has to be in the saved messages already.
    const auto& log = Save::SaveData().TrainingSaveData.advMessageLogDataList;
    EXPECT_TRUE(log.Find(&save_data::AdvMessageLogSaveData::speaker, Texts().Adv().CardSwapSpeaker()))
        << "the game may end here";
}

// A field player can't learn what only keepers do. The mark stays for the next keeper.
TEST_F(TrainingExtras, IgnoreWishesForOtherPlayers) {
    constexpr int64_t ForKeepers = 302, ForAll = 101;
    auto& wanted = Save::SaveData().TrainingRewardBattleSkillSaveData.SelectedAbilityMIds;
    wanted = {ForKeepers, ForAll};
    EXPECT_FALSE(pages::IsWanted({ForKeepers, 1}));
    EXPECT_TRUE(pages::IsWanted({ForAll, 1}));
    Detach(common_ui::Open<common_ui::TrainingRewardBattleSkillsModal>({progress->trainingDeckData}, {}));
    Tap("TrainingRewardBattleSkillsModal/Panel/Marks/None");
    // None removes the mark of the skill this trainee could learn: {302, 101} becomes {302}. The
    // name wanted refers to the saved list itself, so it shows the change.
    EXPECT_EQ(wanted, List<int64_t>{ForKeepers});
}

// The training plays by itself, until the player touches the screen while the best exchange is shown.
TEST_F(TrainingExtras, LeaveTheExchangeToWhoTakesOver) {
    ScopedHold replies =
        networking::PrepareReplies({{.path = "training/progress", .reply = {WriteJson(made_up_training::AtExchange())}},
                                    {.path = "training/progress", .reply = {WriteJson(made_up_training::AtRoll())}}});
    // The automatic mode may make the exchange too, and holding the button starts that mode.
    // Without both, the touch would have nothing to interrupt.
    Save::SaveData().LocalConfigData.trainingData.isDisableAutoModeOnSelectCard = false;
    Hold("Bar/Go");
    Run(tour->Until("the exchange", [] { return bool(World::Find<pages::TrainingCardSwapUI>()); }));
    // A touch at the corner of the 540 by 960 screen isn't aimed at a button. It counts just as a
    // sign that the player is there.
    Run(TestPointer::Tap({540, 960}));
    // Leaves time for an automatic exchange to be made. If Keep is still offered after that, the
    // choice was left to the player.
    for (int32_t i = 0; i < 90; ++i) Frame();
    EXPECT_TRUE(Pointers::Find("Swap/Panel/Keep"));
}

// The player has stopped at a place with two cards. One of his statuses is so high that it counts less.
class TrainingExchange : public TrainingExtras {
protected:
    // The base gets the reply at the exchange, and atk is raised before SetUp reads it. At 9000
    // the board's notice would have something to tell, as in the test of the changed board.
    TrainingExchange() : TrainingExtras(made_up_training::AtExchange()) { reply.charaVariable.atk = 9000; }
};

// The cards are also visible above the map.
TEST_F(TrainingExchange, LeavesTheMapInSight) {
    See("Swap/Panel/Keep");
    Show("exchange", 30);
    EXPECT_FALSE(pages::SugorokuBoardWorldUIManager::Instance()->processAnnounceUI->Owner().IsActiveSelf())
        << "it would cover the offered cards";
    Tap("Swap/Map");
    See("Swap/MapView/Board/Two/Card");
    Show("exchange_map", 30);
    Tap("Swap/Map");
    Tap("Swap/Panel/Hand/One/Card");
    Show("exchange_other", 20);
}

// Nothing is sent while the player looks at the menu. If he leaves there, he can choose again later.
TEST_F(TrainingExchange, CanBeLeftUntilItIsSent) {
    // Keep has been chosen, but the menu opens right afterwards, before the choice is sent. The
    // panel has to go even so, and the way out may be locked for a moment, so both are awaited.
    Tap("Swap/Panel/Keep");
    Tap("Bar/Menu");
    See("TrainingPageMenuModal/Ways/Interrupt");
    Run(tour->Gone("Swap/Panel"));
    auto way = Pointers::Find("TrainingPageMenuModal/Ways/Interrupt")->Get<common_ui::CommonButton>();
    Run(tour->Until("a way out", [&] { return way->IsInteractable(); }));
    Tap("TrainingPageMenuModal/Ways/Interrupt");
    See("HomePage/Training");
}

// A second touch on the card would make the exchange, too.
TEST_F(TrainingExchange, ThatIsMadeByItselfHeedsNoTouch) {
    See("Swap/Panel/Keep");
    // At a tenth of the speed the advice lasts long enough for two touches to fall into it. The
    // speed is restored afterwards, before the advice is run to its end.
    pace.vfxSpeed = [] { return 0.1f; };
    auto exchange = World::Find<pages::TrainingCardSwapUI>();
    Task<> advice = exchange->ShowAdviceAsync(pace, {});
    for (int32_t touch = 0; touch < 2; ++touch) Tap("Swap/Panel/Hand/One/Card");
    EXPECT_FALSE(advice.IsDone());
    pace.vfxSpeed = [] { return 1.0f; };
    Run(advice);
    // The choice is asked for after the advice has ended, and a handPlace of 0 would fail the
    // test.
    EXPECT_NE(ResultOf(exchange->ChooseAsync(true, pace, {})).handPlace, 0);
}

}  // namespace app
