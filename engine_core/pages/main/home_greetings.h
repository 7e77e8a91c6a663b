#pragma once

#include "engine_core/networking/endpoints/home.h"

namespace engine_core::pages {

// Opens the windows that greet the player on the home page, one after the other: an interrupted match, news, offers
// that end soon, the end of a league season, rewards, and newly unlocked contents. It stops when he goes to another
// page. `home` is the server's reply.
Task<> ShowGreetings(networking::HomeGetDataAPIResponse home, CancellationToken token);

}  // namespace engine_core::pages
