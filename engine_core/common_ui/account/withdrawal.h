#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// The first of the two questions: it has to be ticked that everything goes.
WINDOW(UserWithdrawConfirmation, NoArguments, bool)

// The player leaves the game: if he insists, the server and this device forget him.
Task<> Withdraw(CancellationToken token);

}  // namespace engine_core::common_ui
