#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// What a finished run leaves to the player: the character, trust, missions. It needs no open run: whatever has made the
// character may call it.
struct TrainingResult {
    int64_t mTrainingScenarioId = 0;
    networking::TrainingCharaVariable character;
    List<networking::TrainingSupport> supports;  // whom it was first
};
// The new character's id.
int64_t KeepResult(Call& call, const TrainingResult& result);

}  // namespace sandbox
