#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::adv {
class TessaroAdvManager;
}
namespace engine_core::common_data {
class TrainingProgressData;
}

namespace engine_core::pages {

// Writes the results of a move into the training's log: the exchanged cards, the combos that they complete, and the
// contents of the space. Both places are -1 if no card was exchanged.
void LogTrainingMove(adv::TessaroAdvManager& log, const common_data::TrainingProgressData& before,
                     const common_data::TrainingProgressData& after, int32_t handPlace, int32_t boardPlace);

}  // namespace engine_core::pages
