#pragma once

#include "engine_core/networking/records/item_container.h"
#include "sandbox/call.h"

namespace sandbox {

// The tags that the player's passes give him, for advantages beyond their prizes.
List<networking::NativeApiTag> TagsOf(Call& call);
// Whether he has one of these tags now.
bool HasTag(Call& call, const List<int64_t>& ids);
// Starts the pass that belongs to this pack. If one is running already, it lasts longer.
void BeginPass(Call& call, int64_t packId, int64_t days);

}  // namespace sandbox
