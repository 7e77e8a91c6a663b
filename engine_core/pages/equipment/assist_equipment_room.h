#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// The largest number of pieces that the player can have.
int64_t MaxAssistEquipmentCount();
int64_t CountAssistEquipment(const List<common_data::RewardData>& rewards);
// Whether so many more pieces fit. If not, this tells the player, and leads him to his equipment or home.
Task<bool> HasRoomForAssistEquipment(int64_t addCount, CancellationToken token);
// Whether the equipment among these rewards fits. If not, this also tells the player that it waits for him.
Task<bool> HasRoomToReceive(List<common_data::RewardData> rewards, CancellationToken token);

}  // namespace engine_core::pages
