/*
 * Defines for the manager how the board, item and sugoroku tables are made and found, and FindRow
 * for their rows.
 */
#include "engine_core/master_data/training/boards.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(TrainingBoard)
DEFINE_MASTER_TABLE(TrainingBoardItem)
DEFINE_MASTER_TABLE(TrainingBoardItemChara)
DEFINE_MASTER_TABLE(TrainingSugoroku)
DEFINE_MASTER_TABLE(TrainingSugorokuDice)

}  // namespace engine_core::master_data
