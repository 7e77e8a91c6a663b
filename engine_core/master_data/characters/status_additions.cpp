#include "engine_core/master_data/characters/status_additions.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(StatusAdditionLevel)

}  // namespace engine_core::master_data
