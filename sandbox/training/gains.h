#pragma once

#include "engine_core/master_data/training/board_events.h"
#include "sandbox/training/run.h"

namespace sandbox {

// What a run can give to the character besides a practice. All of it is told in the step's reward.

void ChangeCondition(TrainingStep& step, int64_t change);

// Better by so many levels if he knows it already.
template <class TReward>
void Learn(TrainingRun& run, TReward& reward, int64_t skillId, int64_t level);
extern template void Learn(TrainingRun&, networking::TrainingEventReward&, int64_t, int64_t);
extern template void Learn(TrainingRun&, networking::TrainingCoachReward&, int64_t, int64_t);

// A row of the table: statuses, tips, condition, skills that this owner's level has unlocked, experience of exercises.
// The statuses can be worth more than usual, in ten-thousandths.
void GiveEventReward(TrainingStep& step, int64_t mTrainingEventRewardId, int64_t ownerLevel, int64_t worth = 10000);

// Events of the board and items make the next practice better; this one at once, if it is a rest.
void GiveStatus(TrainingStep& step, int64_t statusId, int64_t boardEventId = 0);
void GiveItem(TrainingStep& step, int64_t itemId);
List<const engine_core::master_data::TrainingBoardEventStatusMasterObject*> ActiveStatuses(const TrainingRun& run);
// After the practice.
void UseUpStatuses(TrainingRun& run);

// Each kind of exercise gets better with use, and so does the whole.
void BeginExercises(TrainingRun& run);
void Exercise(TrainingRun& run, int64_t practiceType, int64_t exp);

}  // namespace sandbox
