#pragma once

#include "engine_core/master_data/training/board_events.h"
#include "sandbox/training/run.h"

namespace sandbox {

// Everything that a run can give to the character besides a practice. The step's reward reports all of it.

void ChangeCondition(TrainingStep& step, int64_t change);

// Teaches a skill. If he knows it already, it rises by this number of levels.
template <class TReward>
void Learn(TrainingRun& run, TReward& reward, int64_t skillId, int64_t level);
extern template void Learn(TrainingRun&, networking::TrainingEventReward&, int64_t, int64_t);
extern template void Learn(TrainingRun&, networking::TrainingCoachReward&, int64_t, int64_t);

// Gives what a row of the reward table has: statuses, tips, condition, skills that this owner's level has unlocked,
// experience of exercises. `worth` multiplies the statuses, in ten-thousandths.
void GiveEventReward(TrainingStep& step, int64_t mTrainingEventRewardId, int64_t ownerLevel, int64_t worth = 10000);

// Starts an effect of an item or of an event on the board. It works in the next practice, but a rest works at once.
void GiveStatus(TrainingStep& step, int64_t statusId, int64_t boardEventId = 0);
void GiveItem(TrainingStep& step, int64_t itemId);
List<const engine_core::master_data::TrainingBoardEventStatusMasterObject*> ActiveStatuses(const TrainingRun& run);
// Ends the effects that were meant for one practice. Call it after the practice.
void UseUpStatuses(TrainingRun& run);

// The levels of the kinds of exercise. Each rises with use, and so does their common one.
void BeginExercises(TrainingRun& run);
void Exercise(TrainingRun& run, int64_t practiceType, int64_t exp);

}  // namespace sandbox
