#pragma once

#include "engine_core/engine_core.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// The largest number of pieces that the player can have.
int64_t MaxAssistEquipmentCount();
// Whether so many more fit, for who is about to get some. If not, the player is told, and led home to make room.
Task<bool> HasRoomForAssistEquipment(int64_t addCount, CancellationToken token);

}  // namespace engine_core::pages
