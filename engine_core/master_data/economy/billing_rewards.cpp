/*
 * Defines the four tables for rewards and login passes. They have no lookups of their own.
 */
#include "engine_core/master_data/economy/billing_rewards.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(AdReward)
DEFINE_MASTER_TABLE(BillingReward)
DEFINE_MASTER_TABLE(BillingRewardAlternativePoint)
DEFINE_MASTER_TABLE(LoginPass)

}  // namespace engine_core::master_data
