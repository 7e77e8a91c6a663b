#pragma once

#include "engine_core/networking/records/item_container.h"
#include "sandbox/call.h"

namespace sandbox {

// The marks that a player's passes give him, for whatever they bring beside.
List<networking::NativeApiTag> TagsOf(Call& call);

}  // namespace sandbox
