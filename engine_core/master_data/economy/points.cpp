/*
 * Defines the point tables that points.h declares, with no queries of their own.
 */
#include "engine_core/master_data/economy/points.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

// Each name must match one given to MASTER_TABLE in the header.
DEFINE_MASTER_TABLE(CostPointEscalation)
DEFINE_MASTER_TABLE(Point)
DEFINE_MASTER_TABLE(PointCategory)
DEFINE_MASTER_TABLE(PointChara)
DEFINE_MASTER_TABLE(PointDescription)
DEFINE_MASTER_TABLE(PointExpiry)
DEFINE_MASTER_TABLE(PointLottery)
DEFINE_MASTER_TABLE(PointRankingSettingRealTime)

}  // namespace engine_core::master_data
