#pragma once

#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/community/user_identity_ui.h"

namespace engine_core::common_ui {

// The icon of one of the game's own teams: the user icon with its captain's number if there is one, otherwise his face.
class UserNpcCaptainIconUI : public Component {
public:
    Link<PlainCharacterIconMainUI> plainCharacterMainUI;
    Link<UserIconUI> userIconUI;

    Task<> SetDataAsync(int64_t characterMId, CancellationToken token);
};

}  // namespace engine_core::common_ui
