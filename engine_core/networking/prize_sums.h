#pragma once

#include "engine_core/networking/records/prizes.h"

namespace engine_core::networking {

// Lists each point and each card's pieces once, with their sum. All other prizes stay single: no two characters or
// pieces of gear are alike.
List<PrizeJsonWrap> AddUp(const List<PrizeJsonWrap>& prizes);

}  // namespace engine_core::networking
