#pragma once

#include "platform/record.h"

namespace engine_core::common_data {

// The categories of news. Articles contain the number as text.
ENUM(NewsCategoryType, None = 1, Gacha = 1001, Event, RecommendInfo, News, Campaign, Important = 2001, Bug, Maintenance,
     Update)

}  // namespace engine_core::common_data
