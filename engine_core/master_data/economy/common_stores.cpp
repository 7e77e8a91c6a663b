#include "engine_core/master_data/economy/common_stores.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CommonPrizePack)
DEFINE_MASTER_TABLE(CommonStore)
DEFINE_MASTER_TABLE(CommonStoreCategory)
DEFINE_MASTER_TABLE(CommonStoreLotteryCost)

}  // namespace engine_core::master_data
