#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/events/mine_puzzles.h"

namespace engine_core::networking {

struct MinePuzzleAutoMiningAPIPost : AppAPIPostBase {
    int64_t mMinePuzzleTimetableId = 0;
    int64_t actionType = 0;
    int64_t autoType = 0;
};
RECORD_DERIVED(MinePuzzleAutoMiningAPIPost, AppAPIPostBase, mMinePuzzleTimetableId, actionType, autoType)
struct MinePuzzleAutoMiningAPIResponse : AppAPIResponseBase {
    int64_t depth = 0;
    std::string blocksAppend;
    std::string isActionAvailableListStr;
};
RECORD_DERIVED(MinePuzzleAutoMiningAPIResponse, AppAPIResponseBase, depth, blocksAppend, isActionAvailableListStr)
ENDPOINT(MinePuzzleAutoMining, "mine-puzzle/autoMining")

struct MinePuzzleGetMapAPIPost : AppAPIPostBase {
    int64_t mMinePuzzleTimetableId = 0;
};
RECORD_DERIVED(MinePuzzleGetMapAPIPost, AppAPIPostBase, mMinePuzzleTimetableId)
struct MinePuzzleGetMapAPIResponse : AppAPIResponseBase {
    int64_t depth = 0;
    std::string blockMap;
    std::string startXCoordinateList;
    std::string isActionAvailableListStr;
};
RECORD_DERIVED(MinePuzzleGetMapAPIResponse, AppAPIResponseBase, depth, blockMap, startXCoordinateList,
               isActionAvailableListStr)
ENDPOINT(MinePuzzleGetMap, "mine-puzzle/getMap")

struct MinePuzzleManualMiningAPIPost : AppAPIPostBase {
    int64_t mMinePuzzleTimetableId = 0;
    int64_t actionType = 0;
    int64_t x = 0;
    int64_t y = 0;
};
RECORD_DERIVED(MinePuzzleManualMiningAPIPost, AppAPIPostBase, mMinePuzzleTimetableId, actionType, x, y)
struct MinePuzzleManualMiningAPIResponse : AppAPIResponseBase {
    int64_t depth = 0;
    List<ResponseMineEffect> mineEffectList;
    std::string isActionAvailableListStr;
};
RECORD_DERIVED(MinePuzzleManualMiningAPIResponse, AppAPIResponseBase, depth, mineEffectList, isActionAvailableListStr)
ENDPOINT(MinePuzzleManualMining, "mine-puzzle/manualMining")

}  // namespace engine_core::networking
