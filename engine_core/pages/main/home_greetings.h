#pragma once

#include "engine_core/networking/endpoints/home.h"

namespace engine_core::pages {

// What the player is shown when he comes home, one window after the other, until he goes elsewhere: a match that he
// left, the news, what ends soon, how the league has ended, what coming home has earned, what has opened. `home` is
// what the server has told.
Task<> ShowGreetings(networking::HomeGetDataAPIResponse home, CancellationToken token);

}  // namespace engine_core::pages
