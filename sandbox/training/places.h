#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// All that lies on the landing place but its cards.
void TakeWhatLiesThere(TrainingStep& step, const networking::TrainingSugorokuPiece& piece);
void Clear(networking::TrainingSugorokuPiece& piece);
// Each check-point that is passed holds something.
void PassCheckPoint(TrainingStep& step, const networking::TrainingSugorokuPiece& piece);

}  // namespace sandbox
