#pragma once

#include <unordered_map>

#include "engine_core/networking/records/training/board.h"

namespace engine_core::common_data {

// The direction of a step between two spaces.
enum class SugorokuBoardRouteDirection : int32_t { Right, Left, Up, Down };

// The way over a dice board, for the board's map, the player's figure and the server alike. The spaces and their
// connections come from the server. Connections that lead nowhere, diagonally, or to the same space twice are ignored.
class SugorokuBoardWay {
public:
    static constexpr int64_t MaxSteps = 100;
    static constexpr int32_t MaxPieces = 1000;

    struct Step {
        int64_t pieceId = 0;
        SugorokuBoardRouteDirection direction = SugorokuBoardRouteDirection::Right;
    };

    explicit SugorokuBoardWay(const List<networking::TrainingSugorokuPiece>& pieces);

    // The steps that lead on from a space. If there are several, the first one is taken.
    const List<Step>& NextSteps(int64_t pieceId) const;

    // The spaces on the next `count` steps, in their order. The list is shorter if the way ends before.
    List<int64_t> GetForwardPieceIds(int64_t startId, int64_t count) const;
    // The space that is reached after `count` steps. If the way is shorter, that is its end.
    int64_t GetLandingPieceId(int64_t startId, int64_t count) const;

private:
    std::unordered_map<int64_t, List<Step>> nextSteps;
};

}  // namespace engine_core::common_data
