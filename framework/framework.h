#pragma once

// Names of the platform that the framework and the code above it use without their namespaces.

#include "platform/core.h"

namespace framework {
using namespace platform;
}
