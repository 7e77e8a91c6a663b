#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// Both teams of a training's match, fixed from the moment when it is offered. The trainee comes first, with the
// supporters and others to fill his team. The other side is one of the game's own.
networking::BattleV2ClientData PrepareMatch(const Call& call, const TrainingRun& run, int64_t mTrainingBattleId,
                                            int64_t seed);

}  // namespace sandbox
