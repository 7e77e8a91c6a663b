#include "engine_core/master_data/events/hunts.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Hunt)
DEFINE_MASTER_TABLE(HuntSpecificChara)
DEFINE_MASTER_TABLE(HuntTimetable)

}  // namespace engine_core::master_data
