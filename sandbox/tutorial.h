#pragma once

#include "engine_core/common_data/users/first_tutorial_step.h"
#include "sandbox/call.h"

namespace sandbox {

// Players from before there was a tutorial have the defaults, and are never led through it.
struct Tutorial {
    bool isNewcomer = false;
};
RECORD(Tutorial, isNewcomer)
PLAYER_PART(Tutorial, "tutorial")

using engine_core::common_data::FirstTutorialStep;
// The character whom the player gets for his pieces in the last lesson.
constexpr int64_t TutorialCharacter = 10022001;

bool HasFinished(const Player& player, int64_t step);
// Finishes steps of the tutorial, whether played or skipped. Gives their rewards, each once. Returns the steps that
// exist.
List<int64_t> FinishTutorials(Call& call, const List<int64_t>& steps);
// Does all that a client requests when its player skips the tutorial, or only what comes before this step.
void SkipTutorial(Call& call, int64_t next = INT64_MAX);
// Marks the tutorial as finished for a player who began before there was one. He gets no rewards for it.
void SpareTutorial(Player& player);

}  // namespace sandbox
