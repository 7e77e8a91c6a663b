#include "sandbox/training/board_plan.h"

#include <mutex>

#include "engine_core/common_data/training/training_types.h"
#include "platform/data/format.h"
#include "platform/device/files.h"

namespace sandbox {

using engine_core::common_data::SugorokuBoardPieceType;
using networking::TrainingSugorokuPiece;
using platform::Vector2Int;

namespace {

constexpr std::string_view Road = "@o123?$ide+!", SideRoad = "><^v", Scenery = "gspwtfcabmhky";
constexpr Vector2Int SideSteps[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};

// The rows of a drawing from bottom to top, as the board counts them.
std::vector<std::string> RowsOf(std::string_view drawing) {
    std::vector<std::string> rows;
    while (!drawing.empty()) {
        size_t end = std::min(drawing.find('\n'), drawing.size());
        if (end > 0 && drawing.front() != '#') rows.emplace(rows.begin(), drawing.substr(0, end));
        drawing.remove_prefix(std::min(end + 1, drawing.size()));
    }
    return rows;
}

BoardPlan::Place PlaceOf(char mark) {
    using enum BoardPlan::Content;
    BoardPlan::Place place;
    place.piece.visualNumber = -1;
    place.piece.type = static_cast<int64_t>(SugorokuBoardPieceType::RouteNormal);
    switch (mark) {
        case '@': place.piece.type = static_cast<int64_t>(SugorokuBoardPieceType::RouteStartPoint); break;
        case '!': place.piece.type = static_cast<int64_t>(SugorokuBoardPieceType::RouteTraining); break;
        case '+': place.piece.isCheckPoint = true; break;
        case '1':
        case '2':
        case '3': place.content = Cards, place.cardCount = mark - '0'; break;
        case '?': place.content = HiddenChoice, place.cardCount = 2; break;
        case '$': place.content = CardAndCoin, place.cardCount = 1; break;
        case 'i': place.content = Item; break;
        case 'd': place.content = Die; break;
        case 'e': place.content = Event; break;
        default: break;
    }
    return place;
}

}  // namespace

BoardPlan BoardPlan::Read(std::string_view drawing) {
    const std::vector<std::string> rows = RowsOf(drawing);
    auto markAt = [&](Vector2Int at) {
        bool isInside = at.y >= 0 && at.y < std::ssize(rows) && at.x >= 0 && at.x < std::ssize(rows[at.y]);
        return isInside ? rows[at.y][at.x] : '.';
    };
    auto isRoad = [&](Vector2Int at) { return Road.find(markAt(at)) != std::string_view::npos; };
    auto forEachMark = [&](std::string_view marks, auto see) {
        for (int32_t y = 0; y < std::ssize(rows); ++y) {
            for (int32_t x = 0; x < std::ssize(rows[y]); ++x) {
                size_t mark = marks.find(rows[y][x]);
                if (mark != std::string_view::npos) see(Vector2Int{x, y}, mark);
            }
        }
    };
    auto fail = [&](const char* fault, Vector2Int at) {
        throw platform::FormatError(platform::Format(fault, at.x + 1, std::ssize(rows) - at.y));
    };

    BoardPlan plan;
    auto add = [&](Vector2Int at, Place place) {
        place.piece.id = plan.places.Count() + 1;
        place.piece.posX = at.x;
        place.piece.posY = at.y;
        plan.places.Add(std::move(place));
    };
    Vector2Int start{-1, -1};
    int32_t roadLength = 0;
    forEachMark(Road, [&](Vector2Int at, size_t mark) {
        if (Road[mark] == '@') start = at;
        ++roadLength;
    });
    Vector2Int at = start, before = start;
    do {
        add(at, PlaceOf(markAt(at)));
        plan.places.Last().piece.nextIdList = {plan.places.Count() + 1};
        Vector2Int next = at;
        for (Vector2Int step : {Vector2Int{-1, 0}, Vector2Int{0, -1}, Vector2Int{1, 0}, Vector2Int{0, 1}}) {
            Vector2Int neighbour = at + step;
            if (isRoad(neighbour) && neighbour != before) next = neighbour;
        }
        before = std::exchange(at, next);
    } while (at != start && isRoad(at) && plan.places.Count() < roadLength);
    if (at != start || plan.places.Count() != roadLength || roadLength < 4)
        fail("The road of the board isn't one ring: it is lost at column {0}, row {1}", at);
    plan.places.Last().piece.nextIdList = {1};

    forEachMark(SideRoad, [&](Vector2Int place, size_t) { add(place, PlaceOf('o')); });
    auto connect = [&](Vector2Int from, Vector2Int to) {
        auto pieceAt = [&](Vector2Int place) {
            auto* found = plan.places.Find([&](const Place& each) { return each.piece.Position() == place; });
            if (!found) fail("A side road of the board is lost at column {0}, row {1}", place);
            return &found->piece;
        };
        TrainingSugorokuPiece &left = *pieceAt(from), &reached = *pieceAt(to);
        left.nextIdList.Add(reached.id);
        if (isRoad(from)) left.type = static_cast<int64_t>(SugorokuBoardPieceType::RouteBranchRouteStart);
        if (isRoad(to)) reached.type = static_cast<int64_t>(SugorokuBoardPieceType::RouteBranchEnd);
    };
    forEachMark(SideRoad, [&](Vector2Int place, size_t mark) {
        connect(place, place + SideSteps[mark]);
        bool isFirst = true;
        forEachMark(SideRoad, [&](Vector2Int other, size_t way) { isFirst &= other + SideSteps[way] != place; });
        if (isFirst) connect(place - SideSteps[mark], place);
    });

    forEachMark(Scenery, [&](Vector2Int place, size_t mark) {
        Place scenery;  // what stands in the background
        scenery.piece.visualNumber = static_cast<int64_t>(mark) + 1;
        add(place, std::move(scenery));
    });
    return plan;
}

const BoardPlan& BoardPlan::Of(int64_t mTrainingSugorokuId) {
    static std::mutex mutex;
    static std::map<int64_t, BoardPlan> plans;
    std::lock_guard lock(mutex);
    auto plan = plans.find(mTrainingSugorokuId);
    if (plan == plans.end()) {
        std::string file = platform::Format("sandbox/training/boards/{0}.txt", mTrainingSugorokuId);
        plan = plans.emplace(mTrainingSugorokuId, Read(platform::Files::ReadText(file))).first;
    }
    return plan->second;
}

}  // namespace sandbox
