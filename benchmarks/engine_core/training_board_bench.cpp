/*
 * Measures the board of a training: quiet frames, frames while the pin moves, the call that
 * updates the contents, and the creation of one figure. LargeBoard loads the board, fills it with
 * people and made-up progress, and lets it settle before a function uses it. Measure plays frames
 * until a task ends and returns both the average and the longest, from which each benchmark takes
 * one. Every function builds its own board, so no run inherits a moved pin or changed contents.
 */
#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/pages/training_board/sugoroku_board_world_manager.h"
#include "engine_core/skeletons/character_model.h"
#include "platform/assets/assets.h"
#include "tests/support/made_up_training.h"

namespace {

using namespace engine_core;
using benchmarks::Veteran;
using pages::SugorokuBoardWorldManager;

// The largest possible board, with something on each of its 60 places, and six people. There is no window, so the work
// of the graphics card isn't counted.
class LargeBoard {
public:
    LargeBoard() {
        auto prefab = Assets::Load<SceneObject>("Controls/TrainingBoard.prefab");
        Veteran::Run(prefab.Wait());
        Copy(prefab.Result().get());
        // The manager is requested after the copy, when the board is in the scene.
        board = SugorokuBoardWorldManager::Instance();
        List<SugorokuBoardWorldManager::Character> supporters;
        for (int64_t id : {10012001, 10015001, 10016001, 10018001, 10019001}) supporters.Add(Somebody(id));
        // The board starts with this progress, so a later update with it changes nothing, while
        // the other one brings a different card to each place of the road.
        same = Read(false);
        Veteran::Run(board->InitializeAsync(Somebody(10020001), supporters, same->boardData.sugorokuBoardData.mapData,
                                            same->handUpgradeData, {}, {}));
        other = Read(true);
        for (int32_t i = 0; i < 60; ++i) Veteran::PlayFrame();
    }

    // The caller has to keep the task and run it to its end.
    Task<> Update(const Ref<common_data::TrainingProgressData>& progress) {
        return board->UpdateMapDataAsync(progress->boardData.sugorokuBoardData.mapData, progress->handUpgradeData, {});
    }
    // The average and the longest frame until the task has ended.
    static std::pair<double, double> Measure(const Task<>& task) {
        double sum = 0, longest = 0;
        int32_t frames = 0;
        for (; !task.IsDone(); ++frames) {
            double start = Clock::RealTime();
            Veteran::PlayFrame();
            double time = Clock::RealTime() - start;
            sum += time;
            longest = std::max(longest, time);
        }
        // A task that has already ended gives no frames, and max avoids the division by zero.
        // Frames of 1, 1 and 4 ms give {2, 4}.
        return {sum * 1000 / std::max(frames, 1), longest * 1000};
    }

    // Declared first, so the game is destroyed after the references to the board and its data.
    Veteran veteran;
    Ref<SugorokuBoardWorldManager> board;
    Ref<common_data::TrainingProgressData> same, other;

private:
    static SugorokuBoardWorldManager::Character Somebody(int64_t mId) {
        return New<common_data::PlainCharacterMasterWrapData>(mId);
    }
    static Ref<common_data::TrainingProgressData> Read(bool withOtherContents) {
        // Coordinates run from 0 to 15 on both axes, and the road along the edge has 4 * 15 = 60
        // places.
        constexpr int64_t side = 15, length = 4 * side;
        auto reply = made_up_training::AtRoll();
        auto& pieces = reply.pending.sugorokuList;
        // The places of the made-up reply would mix with the new ones.
        pieces.clear();
        for (int64_t x = 0; x <= side; ++x) {
            for (int64_t y = 0; y <= side; ++y) {
                bool isRoad = x == 0 || y == 0 || x == side || y == side;
                // The distance from the corner (0, 0) along the road: (15, 5) is 20, (10, 15) is
                // 45 - 10 = 35, and (0, 4) is 60 - 4 = 56. The row y == 0 has to be checked first,
                // or the starting corner would get 60 instead of 0.
                int64_t along = y == 0 ? x : x == side ? side + y : y == side ? 3 * side - x : length - y;
                // The road has the ids 1 to 60, and the inner places have 117 to 338, so they
                // can't collide. As y is below 16, x * 16 + y is different for each place.
                networking::TrainingSugorokuPiece piece = {
                    .id = isRoad ? along + 1 : 100 + x * 16 + y, .posX = x, .posY = y, .visualNumber = -1};
                if (isRoad) {
                    piece.type = along == 0 ? 1 : 2;
                    // The remainder closes the circle: the last place, with along 59, leads to id
                    // 60 % 60 + 1 = 1.
                    piece.nextIdList = {(along + 1) % length + 1};
                    piece.availableTrainingCardList = {
                        {.mTrainingCardId = withOtherContents ? 201 : 101, .mCharaId = 10018001, .practiceType = 0}};
                } else {
                    // The inner places vary between 1 and 8, and the road keeps -1.
                    piece.visualNumber = (x * 5 + y * 3) % 8 + 1;
                }
                pieces.Add(piece);
            }
        }
        return New<common_data::TrainingProgressData>(reply);
    }
};

double MillisecondsOfQuietFrame() {
    LargeBoard board;
    // Nobody moves during the delay, so this is what the board costs by merely being visible.
    return LargeBoard::Measure(Delay(4000)).first;
}

double MillisecondsOfRunningFrame() {
    LargeBoard board;
    // The board is a parameter and not a capture, because a coroutine keeps a copy of its
    // parameters until it ends, while captures stay in the lambda.
    return LargeBoard::Measure(
               [](auto board) static -> Task<> { co_await board->MoveCurrentPointPinAsync(12, {}); }(board.board))
        .first;
}

double MillisecondsOfLongestFrame() {
    LargeBoard board;
    // The same movement as for the average, on a fresh board, but the slowest frame counts.
    return LargeBoard::Measure(
               [](auto board) static -> Task<> { co_await board->MoveCurrentPointPinAsync(12, {}); }(board.board))
        .second;
}

double MillisecondsToUpdate(bool withOtherContents) {
    LargeBoard board;
    double start = Clock::RealTime();
    // Only the call itself is timed, up to the moment when it returns its task.
    Task<> update = board.Update(withOtherContents ? board.other : board.same);
    double time = Clock::RealTime() - start;
    // While the board is updated, covers appear and disappear. These frames aren't measured.
    Veteran::Run(update);
    return time * 1000;
}

double MillisecondsOfNewFigure() {
    Veteran veteran;
    auto model = SceneObject::Create("Figure")->Add<skeletons::CharacterModel>();
    auto somebody = New<common_data::PlainCharacterMasterWrapData>(10024001);
    // The empty figure and the character's data already exist, so the time covers the loading and
    // setup of the model, including the frames that pass meanwhile.
    double start = Clock::RealTime();
    Veteran::Run(model->SetDataForSugorokuAsync(somebody->Row(), {}));
    return (Clock::RealTime() - start) * 1000;
}

const benchmarks::Factor quiet("board/milliseconds_of_quiet_frame", 2, MillisecondsOfQuietFrame);
const benchmarks::Factor running("board/milliseconds_of_running_frame", 4, MillisecondsOfRunningFrame);
const benchmarks::Factor longest("board/milliseconds_of_longest_frame", 16, MillisecondsOfLongestFrame);
const benchmarks::Factor newFigure("board/milliseconds_of_new_figure", 100, MillisecondsOfNewFigure);
const benchmarks::Factor sameReply("board/milliseconds_of_same_reply", 4, [] { return MillisecondsToUpdate(false); });
const benchmarks::Factor otherReply("board/milliseconds_of_other_reply", 4, [] { return MillisecondsToUpdate(true); });

}  // namespace
