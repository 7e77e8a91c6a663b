#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// What each level of trust brings, with the bonds that presents strengthen; or only of the bond with one character.
struct CharacterLibraryRewardListModalArgs {
    int64_t levelRewardId = 0;
    // That has been reached.
    int64_t level = 0;
    int64_t fondCharacterMId = 0;
};
WINDOW(CharacterLibraryRewardList, CharacterLibraryRewardListModalArgs)

// Makes a character fonder of the player.
struct PresentSendModalArgs {
    int64_t characterMId = 0;
};
WINDOW(PresentSend, PresentSendModalArgs)

}  // namespace engine_core::pages
