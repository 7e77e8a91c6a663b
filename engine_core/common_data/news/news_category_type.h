#pragma once

#include "platform/record.h"

namespace engine_core::common_data {

// Articles carry it as a decimal text.
enum class NewsCategoryType : int32_t {
    None = 1,
    Gacha = 1001,
    Event,
    RecommendInfo,
    News,
    Campaign,
    Important = 2001,
    Bug,
    Maintenance,
    Update,
};
ENUM_NAMES(NewsCategoryType, None, Gacha, Event, RecommendInfo, News, Campaign, Important, Bug, Maintenance, Update)

}  // namespace engine_core::common_data
