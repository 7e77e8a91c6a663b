#pragma once

#include <cstdint>

namespace app::with_tools {

// Who begins on a server of newcomers from now on has finished all of the tutorial before this step.
void BeginAtStep(int64_t step);

}  // namespace app::with_tools
