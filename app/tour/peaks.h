#pragma once

#include "app/tour/tour.h"

namespace app {

// Shows the great moments of a training, even if this one doesn't have them: goals, the way ahead, what a talk brings.
// It begins and ends on the board.
Task<> ShowPeaks(Tour& tour);

}  // namespace app
