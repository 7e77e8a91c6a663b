#pragma once

#include "sandbox/call.h"

namespace sandbox {

// Catches up on what other coaches have done since the player's last visit: they cheer, write, leave presents and come
// by for a match.
void LetOthersAct(Call& call);

}  // namespace sandbox
