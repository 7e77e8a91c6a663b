#pragma once

#include "platform/core.h"

namespace app {

// `./run battle`: plays whole matches without a screen and prints them, or the spread of their results.
int RunBattleCommand(const platform::List<std::string>& arguments);

}  // namespace app
