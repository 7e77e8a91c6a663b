#pragma once

#include <functional>

namespace engine_core::common_ui {

// How a training is being played, asked anew at each use. The root manager makes it.
struct TrainingPace {
    std::function<float()> vfxSpeed;
    std::function<bool()> shouldSkipVfxPhase;
    std::function<bool()> isAutoAdvanceMode;  // of the story
    std::function<bool()> isAutoRollDiceOn;
};

}  // namespace engine_core::common_ui
