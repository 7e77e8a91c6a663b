#pragma once

#include "platform/record.h"

namespace engine_core::save_data {

// The categories of the ranking page.
ENUM(RankingTopCategorySheetType, TotalPower, CharacterPower, TotalPoint, Daily)

}  // namespace engine_core::save_data
