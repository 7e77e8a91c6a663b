#pragma once

#include "app/tour/tour.h"

namespace app {

// What a run tells at its peaks, whether this one gets there or not: goals, the way, what a talk brings. It begins and
// ends on the board.
Task<> ShowPeaks(Tour& tour);

}  // namespace app
