#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// Asks for the first time whether the player wants to delete his account. He has to confirm that he loses everything.
WINDOW(UserWithdrawConfirmation, NoArguments, bool)

// Asks the player twice, then deletes his account from the server and from this device.
Task<> Withdraw(CancellationToken token);

}  // namespace engine_core::common_ui
