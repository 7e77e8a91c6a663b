#include "engine_core/master_data/characters/ranks.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaRank)
DEFINE_MASTER_TABLE(CharaRankPoint)

}  // namespace engine_core::master_data
