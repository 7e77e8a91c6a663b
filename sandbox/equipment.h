#pragma once

#include "sandbox/luck.h"

namespace sandbox {

// The skills that a new piece of this kind has.
List<int64_t> DrawSkills(Luck& luck, int64_t equipmentId);

}  // namespace sandbox
