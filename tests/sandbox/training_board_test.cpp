/*
 * Tests the training board on a real screen, from its map and the figures on it to the dice, the
 * cameras and the windows about its places. The fixture loads the tables and the board's prefab,
 * then fills the board from a made-up reply. The tests start the board's tasks and either run them
 * to their end or let some frames pass to look at them halfway. Several also save pictures, which
 * nothing here compares; the expectations check ids, times, positions and flags.
 */
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/training/board_event_data.h"
#include "engine_core/common_data/training/board_item_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_ui/training/training_board_piece_ui.h"
#include "engine_core/master_data/decks/deck_extras.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/training/training_bottom_layout.h"
#include "engine_core/pages/training_board/sugoroku_board_character_marker_animator.h"
#include "engine_core/pages/training_board/sugoroku_board_character_pin_renderer.h"
#include "engine_core/pages/training_board/sugoroku_board_npc_walkers.h"
#include "engine_core/pages/training_board/sugoroku_board_world_manager.h"
#include "engine_core/pages/training_board/sugoroku_board_world_ui_manager.h"
#include "engine_core/skeletons/character_model.h"
#include "engine_core/skeletons/character_model_renderer.h"
#include "engine_core/utilities/camera_output_sender.h"
#include "platform/assets/assets.h"
#include "platform/render/camera.h"
#include "platform/render/changed_frames.h"
#include "platform/render/screen.h"
#include "platform/tasks/waits.h"
#include "sandbox/training/board_plan.h"
#include "tests/engine_core/game_screen_test.h"
#include "tests/sandbox/training_tables.h"
#include "tests/support/made_up_training.h"

namespace engine_core::pages {
namespace {

using common_data::TrainingProgressData;

// Derived fixtures choose another map by overriding FirstReply, which SetUp calls before the board
// is filled.
class TrainingBoard : public GameScreenTest {
protected:
    void SetUp() override {
        Screen::Open({.title = "Board", .width = 1080, .height = 1920});
        GameScreenTest::SetUp();
        // The tables have to be there before the reply is read and the characters are made from
        // their ids.
        tables.emplace();
        prefab = Run([]() static -> Task<Ref<SceneObject>> {
            auto handle = Assets::Load<SceneObject>("Controls/TrainingBoard.prefab");
            co_await handle.Wait();
            co_return handle.Result();
        }());
        // The copy brings the board manager into the world, so Instance can be asked for it only
        // afterwards.
        Copy(prefab.get());
        board = SugorokuBoardWorldManager::Instance();
        Ref<TrainingProgressData> progress = Read(FirstReply());
        // The speed is passed as a function that reads the member, so a test can change it after
        // the board has been set up.
        Run(board->InitializeAsync(
            Somebody(10020001),
            {Somebody(10012001), Somebody(10015001), Somebody(10016001), Somebody(10018001), Somebody(10019001)},
            MapOf(*progress), progress->handUpgradeData, [this] { return speed; }, {}));
    }
    void TearDown() override {
        // The references go first, while the world and the screen they belong to still exist.
        board = nullptr;
        prefab = nullptr;
        // The pictures are released with their screen.
        Run(addressables::TessaroAddressableManager::Instance().ReleaseAsync(addressables::AssetLoaderType::Default));
        GameScreenTest::TearDown();
        tables.reset();
        Screen::Close();
    }
    virtual networking::TrainingProgressAPIResponse FirstReply() const { return made_up_training::AtRoll(); }
    static Ref<TrainingProgressData> Read(const networking::TrainingProgressAPIResponse& reply) {
        return New<TrainingProgressData>(reply);
    }
    static SugorokuBoardWorldManager::Map MapOf(const TrainingProgressData& progress) {
        return progress.boardData.sugorokuBoardData.mapData;
    }
    static SugorokuBoardWorldManager::Character Somebody(int64_t mId) {
        return New<common_data::PlainCharacterMasterWrapData>(mId);
    }
    // Hands back the task instead of waiting, so a test can run it to the end or look at the board
    // while it changes.
    Task<> Update(const networking::TrainingProgressAPIResponse& reply) {
        Ref<TrainingProgressData> progress = Read(reply);
        return board->UpdateMapDataAsync(MapOf(*progress), progress->handUpgradeData, {});
    }
    static void SavePicture(const std::string& name) {
        Frames(2);
        Screen::SavePicture(testing::TempDir() + "board_" + name + ".png");
    }

    struct LoadedTables : common_data::TrainingTables {
        void TestBody() override {}
    };
    std::optional<LoadedTables> tables;
    float speed = 1;
    Ref<SceneObject> prefab;
    Ref<SugorokuBoardWorldManager> board;
};

// Only the kind of the die and its result are known.
TEST_F(TrainingBoard, ARollThatWasCutOffTakesTheSameDice) {
    TrainingBottomLayout& bar = *SugorokuBoardWorldUIManager::Instance()->trainingBottomLayoutUI;
    auto dice = Read(made_up_training::AtRoll())->exerciseData.diceHandData.handDiceDataList;
    common_data::UserTrainingDiceData rolled;
    bar.OnDiceConfirmed().Subscribe(bar, [&](const auto& die) { rolled = die; });
    // Binding the dice again begins a new turn, which is why the same bar can roll once for each
    // die. The bar gets only the kind and the total, and its answer arrives through the
    // subscription above.
    auto rollAgain = [&](const common_data::UserTrainingDiceData& die, int64_t total) {
        bar.BindDiceList(dice, 3);
        EXPECT_TRUE(bar.ExecuteGO(common_data::UserTrainingDiceData{die.masterData, {total}}));
        EXPECT_FALSE(bar.ExecuteGO()) << "a turn rolls once";
        return rolled;
    };
    for (const auto& die : dice) {
        // A die with a free choice has no result yet, so any number it can show will do; the
        // others must repeat the total they already have.
        int64_t total = die.IsSelectable() ? 5 : die.TotalRolledNumber();
        auto again = rollAgain(die, total);
        EXPECT_EQ(again.masterData->MId(), die.masterData->MId());
        EXPECT_EQ(again.TotalRolledNumber(), total);
        // The total is passed as a single number, yet the answer must have as many dice as the
        // original: 4 and 2 go in as 6 and must come back as two dice.
        EXPECT_EQ(again.RollDiceCount(), die.RollDiceCount());
    }
    // This number isn't on any of the dice.
    EXPECT_EQ(rollAgain(dice.Last(), 7).masterData->MId(), dice.First().masterData->MId());
}

TEST_F(TrainingBoard, HeRunsAsFarAsHeRolled) {
    SavePicture("start");
    // He stands on place 1, and the ids count up along the way, so 6 steps lead to 7 and the 8
    // steps below lead to 9.
    EXPECT_EQ(board->GetNextGoalPieceData(6)->id, 7);
    int32_t rings = 0;
    // Counts the check points he passes. The time expected for the run below has no share for this
    // delay.
    board->onCheckPoint = [&](CancellationToken token) {
        ++rings;
        return Delay(10, token);
    };
    speed = 2;
    board->HighlightPieces({2, 3, 4, 5, 6, 7});
    // 12 frames of a sixtieth make 0.2 seconds, enough to show the highlighted places in the
    // picture.
    for (int32_t i = 0; i < 12; ++i) FrameLoop::RunFrame(1.0 / 60);
    SavePicture("places");
    double start = Clock::Time();
    EXPECT_EQ(Run(board->MoveCurrentPointPinAsync(8, {}))->id, 9);
    // 8 steps of 0.5 make 4; divided by the speed of 2 and by 1.6 that is 1.25 seconds, give or
    // take 0.1.
    EXPECT_NEAR(Clock::Time() - start, 8 * 0.5 / 2 / 1.6, 0.1);
    EXPECT_EQ(rings, 1);
    SavePicture("goal");
}

// The scenario in the storm, before the side road begins.
class TrainingFork : public TrainingBoard {
protected:
    networking::TrainingProgressAPIResponse FirstReply() const override {
        auto reply = made_up_training::AtRoll();
        // The name refers to the list inside the reply, so the places added below land there.
        auto& pieces = reply.pending.sugorokuList = List<networking::TrainingSugorokuPiece>::Empty();
        for (const auto& place : sandbox::BoardPlan::Of(4).places) pieces.Add(place.piece);
        // The fork is searched for in the list, so this has to follow the loop that fills it.
        reply.pending.currentMTrainingSugorokuPieceId = ForkOf(reply).id;
        return reply;
    }
    // Returns a reference into the reply, so that a test can turn the fork round in place. The map
    // must have a place with more than one way on.
    static networking::TrainingSugorokuPiece& ForkOf(networking::TrainingProgressAPIResponse& reply) {
        return *reply.pending.sugorokuList.Find([](const auto& piece) { return piece.nextIdList.Count() > 1; });
    }
};

TEST_F(TrainingFork, LeadsWhereItIsOpen) {
    auto reply = FirstReply();
    for (const char* name : {"fork", "fork_turned"}) {
        Run(Update(reply));
        auto goal = board->GetNextGoalPieceData(1);
        // The first way in the list is the open one. With the ways a and b the first pass expects
        // a; after they are reversed and the board is updated, the second expects b.
        EXPECT_EQ(goal->id, ForkOf(reply).nextIdList.First());
        board->HighlightPieces({goal->id});
        Frames(20);
        SavePicture(name);
        std::ranges::reverse(ForkOf(reply).nextIdList);
    }
    EXPECT_EQ(Run(board->MoveCurrentPointPinAsync(3, {}))->id, board->GetNextGoalPieceData(3)->id);
}

TEST_F(TrainingBoard, SomebodyFishes) {
    auto rod = World::Find<SugorokuBoardNpcObjectAnimationController>(true);
    // The rod is found while it is still hidden, and then the frames run until it shows. The limit
    // turns a rod that never appears into a failure instead of an endless loop.
    for (int32_t i = 0; i < 6000 && !rod->Owner().IsActiveInHierarchy(); ++i) Frames(1);
    ASSERT_TRUE(rod->Owner().IsActiveInHierarchy());
    Frames(20);
    const auto* angler = rod->GetInParent<SugorokuBoardCharacterPinRenderer>()->SolidFigure();
    ASSERT_TRUE(angler);
    // The hand is taken as the point 0.25 along the forearm's own axis, so it follows the pose of
    // the arm.
    Vector3 hand = angler->JointPosition("RightForearm", {0, -0.25f, 0});
    // Only the position across the picture counts; the rod may lie at another depth than the hand.
    EXPECT_LT((rod->GetTransform().Position() - hand).Xy().Length(), 0.02f);
    EXPECT_LT(hand.y, angler->HeadPosition().y);
    for (const Ref<Camera>& camera : Camera::All()) {
        // The shift is done before the comparison. For layer 5 this looks for a camera whose mask
        // is exactly 32, one that shows the rod's layer and nothing else.
        if (camera->layers != 1 << rod->Owner().Layer()) continue;
        camera->GetTransform().SetPosition({hand.x, hand.y, camera->GetTransform().Position().z});
    }
    SavePicture("fishing");
}

TEST_F(TrainingBoard, HeKicksTheDiceAhead) {
    // Both tasks go on while other tasks are waited for. They are kept in variables so that the
    // test can ask about them and finish the kick at the end.
    Task<> kick = board->PlayCharaShootAnimationAsync({});
    Task<> shown = board->PlayShowDiceAnimationAsync(2, {});
    Run(board->WaitCharaShootTimingAsync({}));
    SavePicture("kick");
    // The dice must be fully visible by the moment his foot meets them, since their flight starts
    // right after.
    EXPECT_TRUE(shown.IsDone());
    // The flight is given the time estimated for 6 steps, the sum of 4 and 2.
    Task<> flight = board->PlayDiceRollOnlyAnimationAsync({4, 2}, board->EstimateMoveDurationSeconds(6), {});
    Frames(25);
    SavePicture("flight");
    Run(flight);
    Run(board->PlayDiceResultOnlyAnimationAsync({4, 2}, {}));
    SavePicture("result");
    Run(board->PlayHideDiceAnimationAsync({}));
    Run(kick);
}

TEST_F(TrainingBoard, ModelsWearUniformsOfTheirOwn) {
    auto load = [](const Ref<skeletons::CharacterModel>& model, int64_t character, int64_t skin) {
        return model->SetDataAsync(Somebody(character)->Row(), skin, {});
    };
    // The skin used below needs its row in the table before a model is loaded with it.
    Tables().DeckSkinMaster().UpdateLocalData(
        New<master_data::DeckSkinMasterObject>(master_data::DeckSkinMasterValueObject{.id = 11, .imageId = 11}));
    List<Ref<skeletons::CharacterModel>> models;
    for (int32_t i = 0; i < 2; ++i) models.Add(SceneObject::Create("Player")->Add<skeletons::CharacterModel>());
    // Left unfinished on purpose: the next load on the same model must cancel it, so that a slow
    // older load can't replace the newer figure.
    Task<> older = load(models[0], 10011001, 11);
    Run(load(models[0], 10015001, 11));
    EXPECT_THROW(Run(older), CancelledError);
    Run(load(models[1], 10015001, 0));
    auto materialOf = [](const Ref<skeletons::CharacterModel>& model) {
        return model->Model()->Find("Body")->Get<SkinnedMeshRenderer>()->SharedMaterial();
    };
    // Both show the same character, one with skin 11 and one with 0, so the difference can only
    // come from the skin.
    EXPECT_NE(materialOf(models[0])->GetTexture("_MainTex"), materialOf(models[1])->GetTexture("_MainTex"));

    // Changes only the first model. The second must keep its outline and its transparency of 0,
    // which shows that they don't share a material.
    models[0]->MaterialController()->HideOutLine();
    models[0]->MaterialController()->SetTransparentMaterial();
    EXPECT_FALSE(materialOf(models[0])->HasPass(SkinnedMeshRenderer::OutlinePass));
    EXPECT_TRUE(materialOf(models[1])->HasPass(SkinnedMeshRenderer::OutlinePass));
    EXPECT_EQ(materialOf(models[1])->Number("_Tweak_transparency"), 0);

    // Loading the same character and skin again must keep the very same object; the comparison is
    // of identity, not of looks.
    Ref<SceneObject> before = models[0]->Model();
    Run(load(models[0], 10015001, 11));
    EXPECT_EQ(models[0]->Model(), before) << "who stands there already";
}

TEST_F(TrainingBoard, MarkersBobAroundTheirPlace) {
    auto marker = SceneObject::Create("Marker")->Add<SugorokuBoardCharacterMarkerAnimator>();
    Transform& place = marker->GetTransform();
    place.SetLocalPosition({1, 2, 0});
    auto heightAfter = [&](double seconds) {
        // 0.3 seconds make three frames of 0.1. The limit of 0.01 instead of 0 keeps a rounding
        // remainder from adding another frame.
        for (; seconds > 0.01; seconds -= 0.1) FrameLoop::RunFrame(0.1);
        return place.LocalPosition().y;
    };
    // The times add up: at 0.3 he passes the middle, at 0.6 he is 0.1 above it and at 1.2 he is
    // 0.1 below it.
    EXPECT_NEAR(heightAfter(0.3), 2, 1e-3);
    EXPECT_NEAR(heightAfter(0.3), 2.1, 1e-3);
    EXPECT_NEAR(heightAfter(0.6), 1.9, 1e-3);
    // 1.2 seconds have passed, so 144 degrees means a turn of 120 degrees a second.
    EXPECT_NEAR(place.LocalEulerAngles().y, 144, 0.1);
    marker->SetAnimating(false);
    // Compared exactly, because a stopped marker goes back to its place and doesn't just halt near
    // it.
    EXPECT_EQ(heightAfter(0.3), 2);
    marker->SetAnimating(true);
    // 0.6 seconds after the restart it is at the top again, as it was 0.6 seconds after it was
    // made.
    EXPECT_NEAR(heightAfter(0.6), 2.1, 1e-3);
}

TEST_F(TrainingBoard, WhereNobodyMovesNothingIsDrawn) {
    // The cast is to a reference, so it throws if the device in use can't tell whether a picture
    // has changed.
    auto& frames = dynamic_cast<ChangedFrames&>(RenderDevice::Current());
    auto isNew = [&](int32_t count) {
        Frames(count);
        Screen::Draw();
        return frames.EndFrame();
    };
    // The first result is ignored; it only provides a picture to compare the next one with.
    isNew(1);
    EXPECT_TRUE(isNew(10));
    Clock::SetTimeScale(0);
    // The first picture after the stop may still differ from the last one that moved, so only the
    // second has to be the same.
    isNew(1);
    EXPECT_FALSE(isNew(1));
    // The clock is shared by everything that runs, so the stop must not last beyond this test.
    Clock::SetTimeScale(1);
}

TEST_F(TrainingBoard, IsNotDrawnWhileItIsCovered) {
    Ref<Camera> eye = World::Find<utilities::CameraOutputSender>()->AttachedCamera();
    ScopedHold cover = board->PauseBoardCamera();
    // While the hold exists, a request for the picture is only remembered; releasing the hold then
    // switches the camera on.
    board->ActivateCameraOutput();
    EXPECT_FALSE(eye->IsEnabled());
    cover.Release();
    EXPECT_TRUE(eye->IsEnabled());
    board->DeactivateCameraOutput();
    // The end of a pause must not switch on a camera whose picture nobody wants any more.
    board->PauseBoardCamera().Release();
    EXPECT_FALSE(eye->IsEnabled()) << "its picture was taken away meanwhile";
}

// For the goal of a die, the panel explains the event first. For a touched place, the window first explains what the
// player can keep.
TEST_F(TrainingBoard, APlaceWithSeveralThingsIsExplainedByOneOfThem) {
    // The place has both an event and an item, so each view has to decide which of them it names.
    networking::TrainingSugorokuPiece place{.id = 1, .boardEventId = 1, .boardItemId = 1};
    auto piece = New<common_data::SugorokuBoardPieceData>(place);
    auto explain = [&](common_ui::TrainingBoardPieceUI& view) {
        Run(view.SetDataAsync(piece, {}));
        return view.nameText->Text();
    };
    auto window = Assets::Load<SceneObject>("TrainingBoardPieceDetailModal.prefab");
    Run(window.Wait());
    // Both views get the same piece, so a different name can only come from the way each view is
    // set up.
    Ref<SceneObject> copy = Copy(window.Result().get());
    EXPECT_EQ(explain(*SugorokuBoardWorldUIManager::Instance()->pieceInformationUI), piece->boardEventData->Name());
    EXPECT_EQ(explain(*copy->GetInChildren<common_ui::TrainingBoardPieceUI>(true)), piece->boardItemData->Name());
}

TEST_F(TrainingBoard, OtherContentsAppearFromUnderCovers) {
    Task<> update = Update(made_up_training::WithOtherContents());
    // Stops in the middle of the change, while the covers are still in the picture; the task must
    // not be done yet.
    Frames(12);
    SavePicture("covers");
    EXPECT_FALSE(update.IsDone());
    // Finishes the change before TearDown lets go of the board.
    Run(update);
}

}  // namespace
}  // namespace engine_core::pages
