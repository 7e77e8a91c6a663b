#pragma once

#include "sandbox/call.h"

namespace sandbox {

// Other coaches think of the player while he is away: they cheer, write, leave things for him and come by for a match.
// It is worked out when somebody asks.
void LetOthersAct(Call& call);

}  // namespace sandbox
