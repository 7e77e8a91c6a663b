#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::adv {
class TessaroAdvManager;
}
namespace engine_core::common_data {
class TrainingProgressData;
}

namespace engine_core::pages {

// Tells in the run's log what a move has brought: the exchange of cards, the hands that it completes, and what lay on
// the board. -1 and -1 for a hand that was kept.
void LogTrainingMove(adv::TessaroAdvManager& log, const common_data::TrainingProgressData& before,
                     const common_data::TrainingProgressData& after, int32_t handPlace, int32_t boardPlace);

}  // namespace engine_core::pages
