#pragma once

#include "engine_core/common_data/users/first_tutorial_step.h"
#include "sandbox/call.h"

namespace sandbox {

// Those who have begun before there was a tutorial have nothing of this, and are never led through it.
struct Tutorial {
    bool isNewcomer = false;
};
RECORD(Tutorial, isNewcomer)
PLAYER_PART(Tutorial, "tutorial")

using engine_core::common_data::FirstTutorialStep;
// Whom he finds in its last lesson.
constexpr int64_t TutorialCharacter = 10022001;

bool HasFinished(const Player& player, int64_t step);
// Gives what these steps bring, each of them once, whether he has played or skipped them. Gives those that there are.
List<int64_t> FinishTutorials(Call& call, const List<int64_t>& steps);
// All that a client asks for when its player skips the tutorial, or only what comes before this step.
void SkipTutorial(Call& call, int64_t next = INT64_MAX);
// For who has been here longer than the tutorial, when he comes back. It brings him nothing.
void SpareTutorial(Player& player);

}  // namespace sandbox
