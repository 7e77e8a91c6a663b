/*
 * Decides whether goods are on sale and what another draw of goods costs. The sale check turns two
 * texts into a period, with missing dates leaving it open and unreadable dates closing it. The
 * draw costs are a staircase: StepsOf sorts the steps of a category, PriceAfter walks them to the
 * one that covers a given count, and LimitOf adds them up. Both walks rely on that order or on the
 * same meaning of zero, so a change to one usually concerns the other.
 */
#include "engine_core/master_data/economy/common_stores.h"

#include "engine_core/master_data/master_manager.h"
#include "engine_core/utilities/period.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CommonPrizePack)
DEFINE_MASTER_TABLE(CommonStore)
DEFINE_MASTER_TABLE(CommonStoreCategory)
DEFINE_MASTER_TABLE(CommonStoreLotteryCost)

DateTime EndOfSale(const std::string& closedDatetime) {
    // Emptiness is tested on the text first, because a missing end and an unreadable one need
    // opposite results: the latest possible time for the former, the earliest for the latter.
    return closedDatetime.empty() ? DateTime::Max() : ServerDate(closedDatetime).Or(DateTime::Min());
}

bool IsOnSale(const std::string& releaseDatetime, const std::string& closedDatetime, DateTime now) {
    ServerDate start(releaseDatetime);
    // A missing start becomes the earliest time, so the sale has always been open. An unreadable
    // start becomes the latest time, so the sale hasn't begun. Together with EndOfSale this means
    // that a broken date on either side keeps the goods off sale.
    return Period{start.empty() ? DateTime::Min() : start.Or(DateTime::Max()), EndOfSale(closedDatetime)}.Contains(now);
}

List<Ref<const CommonStoreLotteryCostMasterObject>> CommonStoreLotteryCostMasterContainer::StepsOf(
    int64_t costCategoryId) const {
    auto steps = List<Ref<const CommonStoreLotteryCostMasterObject>>::Empty();
    for (const auto& row :
         RowsBy(&CommonStoreLotteryCostMasterValueObject::mCommonStoreLotteryCostCategoryId, costCategoryId)) {
        steps.Add(&row);
    }
    // PriceAfter adds up counts as it goes, so the steps must be in ascending order. RowsBy alone
    // doesn't promise that.
    std::ranges::stable_sort(steps, {}, [](const auto& step) { return step->stepNumber; });
    return steps;
}

// Each step of the price is valid for `availableCount` refreshes. A step for 0 refreshes is valid for all that follow,
// and so is the last one.
Ref<const CommonStoreLotteryCostMasterObject> CommonStoreLotteryCostMasterContainer::PriceAfter(
    int64_t costCategoryId, int64_t refreshCount) const {
    // Stays null if the category has no steps, since the loop then doesn't run.
    Ref<const CommonStoreLotteryCostMasterObject> price;
    int64_t total = 0;
    for (const auto& step : StepsOf(costCategoryId)) {
        price = step;
        total += step->availableCount;
        // The total is the number of refreshes covered up to this step. With counts 1, 3, 0, a
        // refreshCount of 0 stops at the first step (0 < 1), 1 to 3 stop at the second (below 4),
        // and 4 or more reach the third, where zero ends the walk. Without that zero step the loop
        // would run out and leave the last price.
        if (step->availableCount == 0 || refreshCount < total) break;
    }
    return price;
}

// With counts 1, 3 and 5 the limit is 9. A category without steps gives 0, not an empty value, so
// no draws and endless draws stay distinct.
Optional<int64_t> CommonStoreLotteryCostMasterContainer::LimitOf(int64_t costCategoryId) const {
    int64_t total = 0;
    for (const auto& step : StepsOf(costCategoryId)) {
        // A step for 0 refreshes has no end, so the sum so far is no limit and is dropped.
        if (step->availableCount == 0) return {};
        total += step->availableCount;
    }
    return total;
}

}  // namespace engine_core::master_data
