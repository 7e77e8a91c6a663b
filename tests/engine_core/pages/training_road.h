/*
 * Makes up the pieces of a closed road and the ground inside it for tests of the training board.
 * The constructor fills the pending data, Piece gives access to a piece for changes, and Map
 * builds board data from the current state.
 */
#pragma once

#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "engine_core/networking/records/training/pending.h"

namespace engine_core::pages {

// A board that a test makes up: 28 pieces round a square of 8 x 8, from piece 1 back to itself, with ground and scenery
// inside.
struct TrainingRoad {
    networking::TrainingPending pending;

    // The outer index is y and the inner one x, both less one, so the first row belongs to y = 1.
    static constexpr int64_t Scenery[6][6] = {{1, 1, 6, 1, 5, 1},  {1, 5, 1, 1, 1, 8}, {6, 1, 4, 4, 1, 1},
                                              {1, 8, 4, 9, 12, 1}, {1, 1, 1, 1, 1, 5}, {5, 7, 1, 11, 1, 6}};

    TrainingRoad() {
        constexpr int32_t side = 7;
        pending.currentMTrainingSugorokuPieceId = 1;
        auto add = [&](int64_t id, int32_t x, int32_t y, int64_t type, List<int64_t> next, int64_t tip) {
            pending.sugorokuList.Add(
                {.id = id, .posX = x, .posY = y, .type = type, .nextIdList = std::move(next), .visualNumber = tip});
        };
        for (int32_t i = 0; i < 4 * side; ++i) {
            // Each edge has seven pieces and leaves its last corner to the next edge, so no corner
            // is counted twice. For i = 7 this gives edge 1 and the place (7, 0).
            int32_t edge = i / side, along = i % side;
            int32_t x = edge == 0 ? along : edge == 1 ? side : edge == 2 ? side - along : 0;
            int32_t y = edge == 0 ? 0 : edge == 1 ? along : edge == 2 ? side : side - along;
            // The last piece, i = 27, gets id 28 and leads to 28 % 28 + 1 = 1, which closes the
            // road.
            add(i + 1, x, y, i == 0 ? 1 : 2, {(i + 1) % (4 * side) + 1}, -1);
        }
        for (int32_t x = 1; x < side; ++x) {
            // Inner ids run from 111 to 166 and can't meet the road's 1 to 28. These pieces lead
            // nowhere.
            for (int32_t y = 1; y < side; ++y) add(100 + x * 10 + y, x, y, 0, {}, Scenery[y - 1][x - 1]);
        }
    }

    networking::TrainingSugorokuPiece& Piece(int64_t id) {
        // The id must exist, as the result of the search is used unchecked.
        return *pending.sugorokuList.Find([id](const auto& piece) { return piece.id == id; });
    }
    Ref<const common_data::SugorokuBoardMapData> Map() const {
        return New<common_data::SugorokuBoardMapData>(pending, common_data::TrainingEventType::RollDice, 0);
    }
};

}  // namespace engine_core::pages
