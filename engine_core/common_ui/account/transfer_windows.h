#pragma once

#include "engine_core/common_ui/modals/window.h"

// Windows for moving an account to another device. The player sets up the access on the old device, and enters it on
// the new one.
namespace engine_core::common_ui {

// Shows how the player can move his account at the moment. The next two windows return whether he has changed
// something.
WINDOW(UserTransferenceMethodSetting)
WINDOW(UserTransferenceSetting, NoArguments, bool)
// The email address for players who have forgotten their password.
WINDOW(UserDataTransferenceSetting, NoArguments, bool)

// Asks for the data of the account that the player wants to move to this device.
WINDOW(UserTransferenceInput)
// Asks for a new password. Returns the mail address to which the player got the code; empty if he hasn't set a new
// password.
WINDOW(UserTransferencePasswordResetInput, NoArguments, std::string)

}  // namespace engine_core::common_ui
