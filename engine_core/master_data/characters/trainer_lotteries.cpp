/*
 * Supplies the definitions behind the seven trainer lottery tables. They have no lookups of their
 * own, so nothing else has to be defined here.
 */
#include "engine_core/master_data/characters/trainer_lotteries.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaTrainerLottery)
DEFINE_MASTER_TABLE(CharaTrainerLotteryContent)
DEFINE_MASTER_TABLE(CharaTrainerLotteryFrameTable)
DEFINE_MASTER_TABLE(CharaTrainerLotteryReload)
DEFINE_MASTER_TABLE(CharaTrainerLotteryReloadDetail)
DEFINE_MASTER_TABLE(CharaTrainerLotterySlot)
DEFINE_MASTER_TABLE(CharaTrainerLotteryStatus)

}  // namespace engine_core::master_data
