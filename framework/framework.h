#pragma once

// Lets the code above write the platform's names plainly.

#include "platform/core.h"

namespace framework {
using namespace platform;
}
