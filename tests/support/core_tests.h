#pragma once

// This header is precompiled for all tests. Nobody has to include it.

#include <gmock/gmock.h>

#include "platform/core.h"
