#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

struct TutorialInputUserDataModalArgs {
    std::string name;  // as far as he has typed it before
};
// The player's name: 8 letters, so that it fits everywhere. The server has accepted it.
WINDOW(TutorialInputUserData, TutorialInputUserDataModalArgs, Optional<std::string>)

}  // namespace engine_core::common_ui

namespace engine_core::pages {

class TutorialSettings;

// Asks whether he wants the tutorial, and for his name, his face and his home. Ends when the server knows all of them.
// Who wants no tutorial has everything then that it would have brought him. Who has answered isn't asked again.
Task<> IntroducePlayerAsync(Ref<TutorialSettings> settings, CancellationToken token);

}  // namespace engine_core::pages
