#pragma once

#include "platform/list.h"

namespace sandbox {

// "./run sandbox": the server by itself, until somebody ends it. Gives the program's result.
int RunCommand(const platform::List<std::string>& arguments);

}  // namespace sandbox
