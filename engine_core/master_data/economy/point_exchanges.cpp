/*
 * Defines the four tables for alternative points, exchanges and bonuses. They have no lookups of
 * their own.
 */
#include "engine_core/master_data/economy/point_exchanges.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(PointAlternative)
DEFINE_MASTER_TABLE(PointExchange)
DEFINE_MASTER_TABLE(PointExchangeCategory)
DEFINE_MASTER_TABLE(PointGetBonus)

}  // namespace engine_core::master_data
