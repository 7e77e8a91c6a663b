#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// Gives the player everything on the place where he has landed, except for its cards.
void TakeWhatLiesThere(TrainingStep& step, const networking::TrainingSugorokuPiece& piece);
void Clear(networking::TrainingSugorokuPiece& piece);
// Gives the player what a check-point holds when he passes it.
void PassCheckPoint(TrainingStep& step, const networking::TrainingSugorokuPiece& piece);

}  // namespace sandbox
