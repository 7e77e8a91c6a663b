/*
 * Defines how the manager makes and finds the five tables for events on a training board, and
 * FindRow for their rows.
 */
#include "engine_core/master_data/training/board_events.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(TrainingBoardEvent)
DEFINE_MASTER_TABLE(TrainingBoardEventChara)
DEFINE_MASTER_TABLE(TrainingBoardEventContent)
DEFINE_MASTER_TABLE(TrainingBoardEventForkGroup)
DEFINE_MASTER_TABLE(TrainingBoardEventStatus)

}  // namespace engine_core::master_data
