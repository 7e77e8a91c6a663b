#pragma once

#include "platform/record.h"

namespace engine_core::common_data {

// Articles carry it as a decimal text.
ENUM(NewsCategoryType, None = 1, Gacha = 1001, Event, RecommendInfo, News, Campaign, Important = 2001, Bug, Maintenance,
     Update)

}  // namespace engine_core::common_data
