/*
 * Sets up the training board in a tall window and moves the trainee's pin by a rolled number. The
 * road comes from TrainingRoad, and the board receives it as map data, at the start and again
 * after a change. Pictures are saved along the way but not compared; the checks concern the piece
 * reached, the time taken and the checkpoint's callback.
 */
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/training_board/sugoroku_board_world_manager.h"
#include "platform/assets/assets.h"
#include "platform/render/screen.h"
#include "platform/tasks/waits.h"
#include "tests/engine_core/game_screen_test.h"
#include "tests/engine_core/pages/training_road.h"

namespace engine_core::pages {
namespace {

class TrainingBoardTest : public GameScreenTest {
protected:
    void SetUp() override {
        Screen::Open({.title = "Board", .width = 1080, .height = 1920});
        GameScreenTest::SetUp();
        // The character must be in the master table before wrap data with the same id is made for
        // it below.
        Tables().CharaMaster().UpdateLocalData(New<master_data::CharaMasterObject>(
            master_data::CharaMasterValueObject{.id = 10012001, .parentMCharaId = 10012001, .cardType = "1"}));
        template_ = Run(Load());
        Copy(template_.get());
        board = SugorokuBoardWorldManager::Instance();
        auto trainee = New<common_data::PlainCharacterMasterWrapData>(10012001);
        // The board gets a function that reads the speed, so a test can change it after the
        // set-up.
        Run(board->InitializeAsync(trainee, {}, road.Map(), {}, [this] { return speed; }, {}));
    }
    void TearDown() override {
        // The references are dropped before the base class tears down, and the screen closes last.
        board = nullptr;
        template_ = nullptr;
        GameScreenTest::TearDown();
        master_data::MasterManager::ReleaseInstance();
        Screen::Close();
    }
    static Task<Ref<SceneObject>> Load() {
        auto handle = Assets::Load<SceneObject>("Controls/TrainingBoard.prefab");
        co_await handle.Wait();
        co_return handle.Result();
    }
    static void SavePicture(const std::string& name) {
        Frames(2);
        Screen::SavePicture(testing::TempDir() + "board_" + name + ".png");
    }

    TrainingRoad road;
    float speed = 1;
    Ref<SceneObject> template_;
    Ref<SugorokuBoardWorldManager> board;
};

TEST_F(TrainingBoardTest, HeRunsAsFarAsHeRolled) {
    SavePicture("start");
    EXPECT_EQ(board->GetNextGoalPieceData(6)->id, 7);
    int32_t rings = 0;
    // Changing the road doesn't reach the board by itself, so a new map is made and passed on.
    road.Piece(4).isCheckPoint = true;
    Run(board->UpdateMapDataAsync(road.Map(), {}, {}));
    board->onCheckPoint = [&](CancellationToken token) {
        ++rings;
        // The callback's task lasts ten seconds, far longer than the whole run may take, so the
        // run must not wait for it.
        return Delay(10, token);
    };
    speed = 2;
    board->HighlightPieces({2, 3, 4, 5, 6, 7});
    SavePicture("places");
    double start = Clock::Time();
    EXPECT_EQ(Run(board->MoveCurrentPointPinAsync(6, {}))->id, 7);
    // At speed 2 the six steps take 1.5 seconds, which is 0.25 for each piece.
    EXPECT_NEAR(Clock::Time() - start, 1.5, 0.1);
    EXPECT_EQ(rings, 1);
    SavePicture("goal");
}

}  // namespace
}  // namespace engine_core::pages
