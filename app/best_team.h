#pragma once

#include "engine_core/networking/records/wrappers.h"
#include "sandbox/player.h"

namespace app {

// The team that the game puts together for this player when he touches "Auto", as servers store its members. Empty if
// he has no eleven.
platform::List<engine_core::networking::WrapperIntList> BestTeamOf(const sandbox::Player& player);

}  // namespace app
