#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// The largest number of pieces that the player can have.
int64_t MaxAssistEquipmentCount();
int64_t CountAssistEquipment(const List<common_data::RewardData>& rewards);
// Whether there is room for this many more pieces. If not, the player is told so, and can go to his equipment or home.
Task<bool> HasRoomForAssistEquipment(int64_t addCount, CancellationToken token);
// Whether there is room for the equipment among these rewards. If not, the player is also told that the rewards wait
// for him.
Task<bool> HasRoomToReceive(List<common_data::RewardData> rewards, CancellationToken token);

}  // namespace engine_core::pages
