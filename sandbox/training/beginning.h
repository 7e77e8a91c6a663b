#pragma once

#include "engine_core/networking/endpoints/training.h"
#include "sandbox/training/run.h"

namespace sandbox {

// Opens a run, or refuses with a reason. Energy is paid last.
TrainingRun BeginRun(Call& call, const networking::TrainingStartAPIPost& post);

}  // namespace sandbox
