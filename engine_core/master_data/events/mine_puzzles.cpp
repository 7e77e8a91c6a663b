/*
 * Defines the seven mine puzzle tables; a table added to the header with MASTER_TABLE needs its
 * matching line here as well.
 */
#include "engine_core/master_data/events/mine_puzzles.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(MinePuzzleAction)
DEFINE_MASTER_TABLE(MinePuzzleActionCost)
DEFINE_MASTER_TABLE(MinePuzzleBlock)
DEFINE_MASTER_TABLE(MinePuzzleDepth)
DEFINE_MASTER_TABLE(MinePuzzleRewardGroup)
DEFINE_MASTER_TABLE(MinePuzzleRule)
DEFINE_MASTER_TABLE(MinePuzzleTimetable)

}  // namespace engine_core::master_data
