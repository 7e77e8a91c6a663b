#pragma once

#include <cstdint>

namespace app::with_tools {

// From now on, new players of a server for newcomers have finished the tutorial up to this step.
void BeginAtStep(int64_t step);

}  // namespace app::with_tools
