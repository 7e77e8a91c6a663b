#pragma once

// Names of the lower layers that the game's code uses without their namespaces.

#include "framework/framework.h"

namespace engine_core {
using namespace framework;
}
