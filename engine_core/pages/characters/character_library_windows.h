#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// Lists the rewards for each level of trust, and for the bonds that presents strengthen. It can also show the bond with
// a single character.
struct CharacterLibraryRewardListModalArgs {
    int64_t levelRewardId = 0;
    // The level that the player has reached.
    int64_t level = 0;
    int64_t fondCharacterMId = 0;
};
WINDOW(CharacterLibraryRewardList, CharacterLibraryRewardListModalArgs)

// Lets the player give presents to a character, who then likes him more.
struct PresentSendModalArgs {
    int64_t characterMId = 0;
};
WINDOW(PresentSend, PresentSendModalArgs)

}  // namespace engine_core::pages
