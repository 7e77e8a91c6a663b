/*
 * Turns the stored state of a training goal into its progress state and holds the source-file part
 * of the large record TrainingPending.
 */
#include "engine_core/networking/records/training/pending.h"

#include "engine_core/common_data/training/training_types.h"

// Stands at global scope, before the namespace opens, and takes the unqualified type name.
DEFINE_LARGE_RECORD(TrainingPending)

namespace engine_core::networking {

using common_data::TrainingSectionProgressStateType;

// The end states are tested first, so a finished goal stays finished even if it is the current
// one. State 2 gives Progressing for the current goal and BeforeStart for others; an unknown state
// such as 0 is treated the same way.
TrainingSectionProgressStateType TrainingGoal::GetProgressStateType(bool isCurrentSection) const {
    if (IsEndSuccess()) return TrainingSectionProgressStateType::EndSuccess;
    if (IsEndFail()) return TrainingSectionProgressStateType::EndFail;
    return isCurrentSection ? TrainingSectionProgressStateType::Progressing
                            : TrainingSectionProgressStateType::BeforeStart;
}

}  // namespace engine_core::networking
