#pragma once

#include "platform/objects/bound_event.h"

namespace framework {

// What screens bind to buttons beside their own click: listeners stand in scene data, code can add more.
template <class T = platform::Unit>
using OrnEvent = platform::BoundEvent<T>;

}  // namespace framework
