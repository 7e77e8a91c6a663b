#pragma once

#include "engine_core/common_ui/modals/window.h"

// How a player takes his account to another device: there he types what he has set up here.
namespace engine_core::common_ui {

WINDOW(UserTransferenceSetting)
WINDOW(UserTransferenceInput)

}  // namespace engine_core::common_ui
