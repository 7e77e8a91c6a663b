/*
 * Item effects and the limits on items in a battle. ConfBattleGamelift states its limits at two
 * levels, overall and per category, and at each level for a total count and a type count.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleGameliftItemEffect {
    int64_t effectId = 0;
    int64_t count = 0;
};
RECORD(BattleGameliftItemEffect, effectId, count)

struct BattleGameliftCategoryTypeCount {
    int64_t category = 0;
    int64_t count = 0;
};
RECORD(BattleGameliftCategoryTypeCount, category, count)

struct BattleGameliftCategoryCount {
    int64_t category = 0;
    int64_t count = 0;
};
RECORD(BattleGameliftCategoryCount, category, count)

struct ConfBattleGamelift {
    int64_t itemMaxTotalCount = 0;
    int64_t itemMaxTypeCount = 0;
    // Has the same two fields per entry as the list below, but a distinct element type keeps type
    // limits apart from total limits.
    List<BattleGameliftCategoryTypeCount> itemMaxTypeCountByCategory;
    List<BattleGameliftCategoryCount> itemMaxTotalCountByCategory;
};
RECORD(ConfBattleGamelift, itemMaxTotalCount, itemMaxTypeCount, itemMaxTypeCountByCategory, itemMaxTotalCountByCategory)

}  // namespace engine_core::networking
