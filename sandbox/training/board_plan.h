#pragma once

#include "engine_core/networking/records/training/board.h"
#include "sandbox/player.h"

namespace sandbox {

namespace networking = engine_core::networking;

// A board, drawn as text in a file of sandbox/training/boards that is named after the board's id. It has room for 16 x
// 16 places. The road begins at @ and leads on through its neighbors, upward if it can, until it is back:
//
//     o nothing   1 a card   2 3 so many to choose from   ? a choice that looks like one card   $ a card and a coin
//     i an item   d a die    e an event    + a check-point    ! practice
//
// A side road is drawn with its direction, > < ^ v, and has nothing on it. It leaves the road behind its first mark,
// and comes back to it before its last one.
//
// Around it stand, as the numbers of their pictures,
//
//     g grass   s sand      p planks   w water   t a tree   f flowers          c crates
//     a a lamp  b a boat    m a stall  h a house   k the clubhouse   y the lighthouse   . nothing
//
// What stands there hides what lies diagonally below and to the left of it in the drawing, two places far if it is a
// house, three if it is larger.
struct BoardPlan {
    // What lies on a place of the road.
    enum class Content : uint8_t { Nothing, Cards, HiddenChoice, CardAndCoin, Item, Die, Event };
    struct Place {
        networking::TrainingSugorokuPiece piece;  // without its content
        Content content = Content::Nothing;
        int64_t cardCount = 0;
    };
    // The road comes first, from its beginning on.
    List<Place> places;

    // Reads a drawing. A FormatError tells what can't be read.
    static BoardPlan Read(std::string_view drawing);
    static const BoardPlan& Of(int64_t mTrainingSugorokuId);
};

}  // namespace sandbox
