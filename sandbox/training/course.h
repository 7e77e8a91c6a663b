#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// Carries out what the player has done at the event that the run waits at, and leads on to the next one. Refuses
// whatever he can't do there. False once the last spurt's result has been seen: the run is over.
bool TakeStep(TrainingStep& step, int64_t value, const networking::TrainingProgressArgs& args);
// The first turn.
void BeginTurns(TrainingStep& step);

}  // namespace sandbox
