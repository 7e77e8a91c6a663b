/*
 * Defines the tables for automatic training costs, concentration, condition tiers, draft statuses,
 * gauge effects and outer conditions, with no lookups beyond those that tables have anyway.
 */
#include "engine_core/master_data/training/conditions.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(TrainingAutoCost)
DEFINE_MASTER_TABLE(TrainingConcentration)
DEFINE_MASTER_TABLE(TrainingConcentrationEffect)
DEFINE_MASTER_TABLE(TrainingConcentrationLottery)
DEFINE_MASTER_TABLE(TrainingConditionTier)
DEFINE_MASTER_TABLE(TrainingDraftStatus)
DEFINE_MASTER_TABLE(TrainingDraftStatusLotteryTableElement)
DEFINE_MASTER_TABLE(TrainingGaugeEffect)
DEFINE_MASTER_TABLE(TrainingOuterCondition)

}  // namespace engine_core::master_data
