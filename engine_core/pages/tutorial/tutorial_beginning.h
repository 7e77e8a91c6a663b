#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

struct TutorialInputUserDataModalArgs {
    std::string name;  // what the player has typed before
};
// Asks for the player's name. It has at most 8 letters, so that it fits everywhere. When the window closes, the server
// has accepted it.
WINDOW(TutorialInputUserData, TutorialInputUserDataModalArgs, Optional<std::string>)

}  // namespace engine_core::common_ui

namespace engine_core::pages {

class TutorialSettings;

// Asks a new player whether he wants the tutorial, and for his name, icon and country. Returns when the server knows
// all of it. Who skips the tutorial gets what it would have brought him. Who has answered before isn't asked again.
Task<> IntroducePlayerAsync(Ref<TutorialSettings> settings, CancellationToken token);

// Gives the player the best team that he can have, and reports the steps up to it as finished.
Task<> TakeTeam(int64_t formationMId, CancellationToken token);

}  // namespace engine_core::pages
