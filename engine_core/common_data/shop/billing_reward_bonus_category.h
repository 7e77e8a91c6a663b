/*
 * Numbers the categories and subcategories of bonuses from 0, with None first; inserting a value
 * in the middle would shift those after it.
 */
#pragma once

#include <cstdint>

namespace engine_core::common_data {

enum class BillingRewardBonusCategory : int32_t {
    None,
    Normal,
    Vip,
    Pass,
    Recommend,
    BattlePass,
    QuestBattlePass,
    Beginner,
    Secret,
};

enum class BillingRewardBonusSubCategory : int32_t {
    None,
    Daily,
    Weekly,
    Monthly,
    Secret,
    Limited,
    NoUse,
    Event,
    Gem,
};

}  // namespace engine_core::common_data
