#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// The stories of trainings that a player has read.
struct ReadEvents {
    List<int64_t> readEvents;
};
RECORD(ReadEvents, readEvents)
PLAYER_PART(ReadEvents, "read_events")

// Of these events those whose stories the player has never heard, or all of them once he has heard them all.
List<int64_t> UntoldFirst(const Call& call, const List<int64_t>& events);

// What comes between this turn and the next: the scenario's own story in its order, a rest for the tired, and now and
// then somebody of the deck who has something to tell.
void PlanEvents(TrainingStep& step);
// False if nothing is left.
bool BeginNextEvent(TrainingStep& step);
// The player's answer, or -1 for none, which takes the first one.
void EndEvent(TrainingStep& step, int64_t choice);
// A trainee who played best in his team gets more out of it, whatever the result.
void EndMatch(TrainingStep& step, int64_t result, int64_t activityRank);

// What the table promises first, such as for a goal.
void GiveFirstPrize(TrainingStep& step, int64_t mTrainingEventId);

// One of the supporters has a piece of advice at the beginning, and a word for the result.
networking::TrainingAdviceChara AdviceAtFirst(TrainingStep& step);
networking::TrainingAdviceChara WordsAtTheEnd(TrainingStep& step);

}  // namespace sandbox
