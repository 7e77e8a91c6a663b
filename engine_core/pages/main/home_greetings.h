#pragma once

#include "engine_core/networking/endpoints/home.h"

namespace engine_core::pages {

// Opens the windows that greet the player at home, one after the other, until he goes elsewhere: an interrupted match,
// news, offers that end soon, the end of the league's season, rewards and newly unlocked contents. `home` is the
// server's reply.
Task<> ShowGreetings(networking::HomeGetDataAPIResponse home, CancellationToken token);

}  // namespace engine_core::pages
