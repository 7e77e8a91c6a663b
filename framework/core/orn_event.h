#pragma once

#include "platform/objects/bound_event.h"

namespace framework {

// An event of a button or another control. Listeners can be stored in the scene's data, and code can add more.
template <class T = platform::Unit>
using OrnEvent = platform::BoundEvent<T>;

}  // namespace framework
