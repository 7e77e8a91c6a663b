#pragma once

#include "engine_core/networking/records/wrappers.h"
#include "sandbox/player.h"

namespace app {

// The team that the game proposes when this player touches "Auto", in the form that servers store. Empty if he has too
// few characters.
platform::List<engine_core::networking::WrapperIntList> BestTeamOf(const sandbox::Player& player);

}  // namespace app
