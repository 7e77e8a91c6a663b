#pragma once

// Precompiled for the tests of screens; nobody includes it.

#include <gmock/gmock.h>

#include "engine_core/screens.h"
#include "tests/engine_core/game_screen_test.h"
