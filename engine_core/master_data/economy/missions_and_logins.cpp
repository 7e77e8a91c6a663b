/*
 * Defines the five tables for missions, level rewards and login stamps. The date checks are in the
 * header, with the mission category.
 */
#include "engine_core/master_data/economy/missions_and_logins.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(DailyMission)
DEFINE_MASTER_TABLE(DailyMissionCategory)
DEFINE_MASTER_TABLE(LevelRewardPrize)
DEFINE_MASTER_TABLE(LoginStamp)
DEFINE_MASTER_TABLE(LoginStampPrize)

}  // namespace engine_core::master_data
