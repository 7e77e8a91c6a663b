#pragma once

#include <functional>

namespace engine_core::common_ui {

// The speed and the automatic steps of a training. The functions read the present settings at each call. The training's
// root manager makes this object.
struct TrainingPace {
    std::function<float()> vfxSpeed;
    std::function<bool()> shouldSkipVfxPhase;
    std::function<bool()> isAutoAdvanceMode;  // whether stories go on by themselves
    std::function<bool()> isAutoRollDiceOn;
};

}  // namespace engine_core::common_ui
