#pragma once

// Lets the game's code write the names of the layers below plainly.

#include "framework/framework.h"

namespace engine_core {
using namespace framework;
}
