#pragma once

#include "engine_core/networking/endpoints/training.h"
#include "sandbox/training/run.h"

namespace sandbox {

// Begins a training run, or refuses with a reason. Energy is taken last.
TrainingRun BeginRun(Call& call, const networking::TrainingStartAPIPost& post);

}  // namespace sandbox
