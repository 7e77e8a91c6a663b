#include "engine_core/master_data/guilds/colosseum_events.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(ColosseumEvent)
DEFINE_MASTER_TABLE(ColosseumEventGroupLabel)
DEFINE_MASTER_TABLE(ColosseumEventTimetable)
DEFINE_MASTER_TABLE(ColosseumGrade)
DEFINE_MASTER_TABLE(ColosseumGradeGroup)
DEFINE_MASTER_TABLE(ColosseumGradeRankLabel)
DEFINE_MASTER_TABLE(ColosseumRankingPrize)

}  // namespace engine_core::master_data
