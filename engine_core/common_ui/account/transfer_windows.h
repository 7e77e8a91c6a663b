#pragma once

#include "engine_core/common_ui/modals/window.h"

// Windows for moving an account to another device. The player sets up the access on the old device, and enters it on
// the new one.
namespace engine_core::common_ui {

// Shows what the player has set up. The next two windows answer whether they have changed something.
WINDOW(UserTransferenceMethodSetting)
WINDOW(UserTransferenceSetting, NoArguments, bool)
// The email address for players who have forgotten their password.
WINDOW(UserDataTransferenceSetting, NoArguments, bool)

// The account from another device.
WINDOW(UserTransferenceInput)
// A new password. It answers with the address that the player has got it by; empty if he has none.
WINDOW(UserTransferencePasswordResetInput, NoArguments, std::string)

}  // namespace engine_core::common_ui
