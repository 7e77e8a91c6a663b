#pragma once

#include "sandbox/call.h"

namespace sandbox {

// Opens whatever the player's best team has earned him, such as guilds at rank E.
void OpenSystems(Call& call);

}  // namespace sandbox
