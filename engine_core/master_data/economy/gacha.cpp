#include "engine_core/master_data/economy/gacha.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(GachaRetry)
DEFINE_MASTER_TABLE(GachaRetryPrice)
DEFINE_MASTER_TABLE(GachaSettingCommonPrizePack)

}  // namespace engine_core::master_data
