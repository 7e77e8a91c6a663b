#pragma once

// Lets the game's code write the names of the layers below plainly.

#include "platform/core.h"

namespace framework {
using namespace platform;
}

namespace engine_core {
using namespace framework;
}
