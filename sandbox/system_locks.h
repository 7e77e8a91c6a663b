#pragma once

#include "sandbox/call.h"

namespace engine_core::common_data {
enum class LockTargetContentType : int64_t;
}

namespace sandbox {

// Unlocks the features that the player's best team has earned him, such as clubs at rank E.
void OpenSystems(Call& call);
bool IsUnlocked(const Player& player, engine_core::common_data::LockTargetContentType content);

}  // namespace sandbox
