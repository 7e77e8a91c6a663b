#pragma once

#include "platform/core.h"

namespace app {

// `./run trainings`: plays many trainings without screens, and prints how their results spread.
int RunTrainingsCommand(const platform::List<std::string>& arguments);

}  // namespace app
