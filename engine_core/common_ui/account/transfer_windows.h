#pragma once

#include "engine_core/common_ui/modals/window.h"

// How a player takes his account to another device: there he types what he has set up here.
namespace engine_core::common_ui {

// What is set up. The next two answer whether they have changed something.
WINDOW(UserTransferenceMethodSetting)
WINDOW(UserTransferenceSetting, NoArguments, bool)
// The address that helps who has forgotten his password.
WINDOW(UserDataTransferenceSetting, NoArguments, bool)

// The account from another device.
WINDOW(UserTransferenceInput)
WINDOW(UserTransferencePasswordResetInput)

}  // namespace engine_core::common_ui
