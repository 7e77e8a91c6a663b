#pragma once

#include "platform/objects/bound_event.h"

namespace framework {

// The events to which screens bind what buttons do besides their own click. Listeners are stored in scene data, and
// code can add more.
template <class T = platform::Unit>
using OrnEvent = platform::BoundEvent<T>;

}  // namespace framework
