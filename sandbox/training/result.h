#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// What remains of a finished run: the character, trust, missions. It needs no open run, so that whatever has made the
// character can use it.
struct TrainingResult {
    int64_t mTrainingScenarioId = 0;
    networking::TrainingCharaVariable character;
    List<networking::TrainingSupport> supports;  // the trainee comes first
};
// Gives the player the new character. Returns his id.
int64_t KeepResult(Call& call, const TrainingResult& result);

}  // namespace sandbox
