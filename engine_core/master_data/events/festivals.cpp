#include "engine_core/master_data/events/festivals.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Festival)
DEFINE_MASTER_TABLE(FestivalItem)
DEFINE_MASTER_TABLE(FestivalPoint)
DEFINE_MASTER_TABLE(FestivalPrizeContent)
DEFINE_MASTER_TABLE(FestivalPrizeSetting)
DEFINE_MASTER_TABLE(FestivalSpecificChara)
DEFINE_MASTER_TABLE(FestivalTimetable)

}  // namespace engine_core::master_data
