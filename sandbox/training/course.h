#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// Carries out the player's action at the event where the run waits, and leads on to the next one. Refuses actions that
// aren't possible there. False once the result of the last spurt has been seen: the run is over.
bool TakeStep(TrainingStep& step, int64_t value, const networking::TrainingProgressArgs& args);
// Begins the first turn.
void BeginTurns(TrainingStep& step);

}  // namespace sandbox
