#pragma once

// This header is precompiled for the tests of screens. Nobody has to include it.

#include <gmock/gmock.h>

#include "engine_core/screens.h"
#include "tests/engine_core/game_screen_test.h"
