/*
 * Turns the list of board spaces into a lookup from each space to the steps that lead on from it,
 * and walks along it. The constructor works in two passes, because a space can name a successor
 * that comes later in the list. Walks follow the first step of each space, and the landing space
 * is the last one of such a walk.
 */
#include "engine_core/common_data/training/sugoroku_board_way.h"

#include "platform/data/format.h"
#include "platform/log.h"

namespace engine_core::common_data {

using networking::TrainingSugorokuPiece;

namespace {

Optional<SugorokuBoardRouteDirection> DirectionOf(Vector2Int step) {
    using enum SugorokuBoardRouteDirection;
    // The two sides are equal if both parts are zero or neither is, so (0, 0) and (2, 1) have no
    // direction while (3, 0) is Right.
    if ((step.x == 0) == (step.y == 0)) return {};
    if (step.y == 0) return step.x > 0 ? Right : Left;
    return step.y > 0 ? Up : Down;
}

}  // namespace

SugorokuBoardWay::SugorokuBoardWay(const List<TrainingSugorokuPiece>& pieces) {
    std::unordered_map<int64_t, Vector2Int> places;
    for (const TrainingSugorokuPiece& piece : pieces) {
        // Spaces beyond the limit get no place, so the second pass skips them both as a start and
        // as a target.
        if (places.size() < MaxPieces) places.try_emplace(piece.id, piece.Position());
    }
    for (const TrainingSugorokuPiece& piece : pieces) {
        // Of two pieces with the same id the first counts.
        if (!places.contains(piece.id) || nextSteps.contains(piece.id)) continue;
        auto& steps = nextSteps[piece.id] = List<Step>::Empty();
        for (int64_t nextId : piece.nextIdList) {
            auto next = places.find(nextId);
            if (next == places.end()) continue;
            auto direction = DirectionOf(next->second - piece.Position());
            bool isDouble = steps.Any(&Step::pieceId, nextId);
            if (direction && !isDouble) {
                steps.Add({nextId, *direction});
            } else {
                Log::Warning(Format("The board has no way from piece {0} to {1}", piece.id, nextId));
            }
        }
    }
}

const List<SugorokuBoardWay::Step>& SugorokuBoardWay::NextSteps(int64_t pieceId) const {
    // Static, so that the returned reference stays valid after the call.
    static const List<Step> none = List<Step>::Empty();
    auto steps = nextSteps.find(pieceId);
    return steps == nextSteps.end() ? none : steps->second;
}

List<int64_t> SugorokuBoardWay::GetForwardPieceIds(int64_t startId, int64_t count) const {
    auto pieces = List<int64_t>::Empty();
    const List<Step>* next = &NextSteps(startId);
    // A way can run in a circle, so MaxSteps ends the walk: a count of 250 on a ring gives 100
    // spaces. A count of zero or less gives none.
    while (pieces.Count() < std::min(count, MaxSteps) && !next->IsEmpty()) {
        next = &NextSteps(pieces.Add(next->First().pieceId));
    }
    return pieces;
}

int64_t SugorokuBoardWay::GetLandingPieceId(int64_t startId, int64_t count) const {
    List<int64_t> pieces = GetForwardPieceIds(startId, count);
    return pieces.IsEmpty() ? startId : pieces.Last();
}

}  // namespace engine_core::common_data
