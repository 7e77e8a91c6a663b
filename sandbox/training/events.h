#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// The stories of trainings that a player has read.
struct ReadEvents {
    List<int64_t> readEvents;
};
RECORD(ReadEvents, readEvents)
PLAYER_PART(ReadEvents, "read_events")

// Those of the events whose stories are new to the player, or all of them if he knows them all.
List<int64_t> UntoldFirst(const Call& call, const List<int64_t>& events);

// Plans the events between this turn and the next: the scenario's own story in its order, a rest for a tired trainee,
// and now and then a story of somebody in the deck.
void PlanEvents(TrainingStep& step);
// Begins the next planned event. False if none is left.
bool BeginNextEvent(TrainingStep& step);
// Ends an event with the player's choice. -1 takes the first one.
void EndEvent(TrainingStep& step, int64_t choice);
// Ends a match. A trainee who was among the best of his team gets more out of it, whatever the result.
void EndMatch(TrainingStep& step, int64_t result, int64_t activityRank);

// Gives the first prize that the event's row in the table lists, such as the one for a goal.
void GiveFirstPrize(TrainingStep& step, int64_t mTrainingEventId);

// What one of the supporters says at the beginning of a run, and about its result.
networking::TrainingAdviceChara AdviceAtFirst(TrainingStep& step);
networking::TrainingAdviceChara WordsAtTheEnd(TrainingStep& step);

}  // namespace sandbox
