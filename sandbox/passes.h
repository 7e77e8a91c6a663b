#pragma once

#include "engine_core/networking/records/item_container.h"
#include "sandbox/call.h"

namespace sandbox {

// The marks that a player's passes give him, for whatever they bring beside.
List<networking::NativeApiTag> TagsOf(Call& call);
// One that was bought with this pack. While it runs, another one makes it last longer.
void BeginPass(Call& call, int64_t packId, int64_t days);

}  // namespace sandbox
