#pragma once

#include "platform/core.h"

namespace app {

// `./run tutorial`: plays the tutorial's lessons, and saves the server's replies.
int RunTutorialCommand(const platform::List<std::string>& arguments);

}  // namespace app
