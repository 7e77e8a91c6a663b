#include "engine_core/common_data/training/sugoroku_board_way.h"

#include <gmock/gmock.h>

namespace engine_core::common_data {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

TEST(SugorokuBoardWay, GoesStepByStep) {
    using Piece = networking::TrainingSugorokuPiece;
    // The road is 1 > 2 > 3 > 6 > 7, and ends there. Another way leads from 2 over 4 and 5 to 6.
    List<Piece> pieces = {{.id = 1, .posX = 0, .nextIdList = {2}},
                          {.id = 2, .posX = 1, .nextIdList = {3, 4, 3, 77}},
                          {.id = 3, .posX = 2, .nextIdList = {6}},
                          {.id = 4, .posX = 1, .posY = 1, .nextIdList = {5, 6}},
                          {.id = 5, .posX = 3, .posY = 1, .nextIdList = {6}},
                          {.id = 6, .posX = 3, .nextIdList = {7}},
                          {.id = 7, .posX = 4}};
    SugorokuBoardWay way(pieces);
    EXPECT_THAT(way.GetForwardPieceIds(1, 3), ElementsAre(2, 3, 6));
    EXPECT_THAT(way.GetForwardPieceIds(1, 0), IsEmpty());
    EXPECT_EQ(way.GetLandingPieceId(1, 2), 3);
    EXPECT_EQ(way.GetLandingPieceId(1, 12), 7) << "the way ends there";
    EXPECT_EQ(way.GetLandingPieceId(77, 1), 77);
    // There are no diagonal steps, and each way is listed once.
    EXPECT_THAT(way.NextSteps(4), SizeIs(1));
    EXPECT_THAT(way.NextSteps(2), SizeIs(2));

    // The way divides at each step, and the parts meet again.
    pieces.Clear();
    for (int64_t i = 0; i < 2000; ++i) pieces.Add({.id = i, .posX = i, .nextIdList = {i + 1, i + 2, i + 3}});
    SugorokuBoardWay maze(pieces);
    EXPECT_THAT(maze.GetForwardPieceIds(0, 1'000'000), SizeIs(SugorokuBoardWay::MaxSteps));
    EXPECT_THAT(maze.NextSteps(1500), IsEmpty());
}

}  // namespace engine_core::common_data
