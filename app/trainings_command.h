#pragma once

#include "platform/core.h"

namespace app {

// `./run trainings`: plays many runs without screens and prints how they spread.
int RunTrainingsCommand(const platform::List<std::string>& arguments);

}  // namespace app
