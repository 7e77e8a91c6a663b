#pragma once

// Precompiled for all tests; nobody includes it.

#include <gmock/gmock.h>

#include "platform/core.h"
