#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// Both teams as they will play, from the moment the match is offered: the trainee first of all, with the stand-ins of
// those who help him, against one of the game's own.
networking::BattleV2ClientData PrepareMatch(const Call& call, const TrainingRun& run, int64_t mTrainingBattleId,
                                            int64_t seed);

}  // namespace sandbox
