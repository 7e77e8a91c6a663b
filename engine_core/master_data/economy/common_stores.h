/*
 * Describes the rows for shops, their categories, prize packs and the prices of drawing new goods,
 * and offers the checks that go with them. A store row belongs to a category, and a category names
 * a cost category whose steps give the price of each draw. Sale dates are kept as text and are
 * meant to pass through IsOnSale or EndOfSale, which settle what missing and unreadable dates
 * mean. PriceAfter tells the price but doesn't enforce a limit, so callers also need LimitOf.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

// The end of a sale. If there is none, the sale never ends. If the text can't be read, the sale counts as over.
DateTime EndOfSale(const std::string& closedDatetime);
// Whether the sale is running at `now`. An empty start counts as already begun; a start that can't
// be read counts as not begun.
bool IsOnSale(const std::string& releaseDatetime, const std::string& closedDatetime, DateTime now);

struct CommonPrizePackMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t labelCount = 0;
    int64_t visualNumber = 0;
    bool deleteFlg = false;
};
RECORD(CommonPrizePackMasterValueObject, id, name, labelCount, visualNumber, deleteFlg)
MASTER_TABLE(CommonPrizePack)

struct CommonStoreMasterValueObject {
    int64_t id = 0;
    // Goods and their category both have sale dates. IsOnSale looks at just the pair it is given,
    // so each has to be checked separately.
    int64_t mCommonStoreCategoryId = 0;
    std::string name;
    List<PrizeJsonWrap> prizeJson;
    int64_t costMPointId = 0;
    int64_t costValue = 0;
    int64_t buyLimit = 0;
    int64_t buyLimitResetCycleType = 0;
    // Text rather than ServerDate, in the form that IsOnSale takes. Parsing it elsewhere risks a
    // different treatment of broken dates.
    std::string releaseDatetime;
    std::string closedDatetime;
    bool viewFlg = false;
    int64_t emphasisType = 0;
    int64_t sortPriority = 0;
    int64_t priority = 0;
    bool deleteFlg = false;
};
RECORD(CommonStoreMasterValueObject, id, mCommonStoreCategoryId, name, prizeJson, costMPointId, costValue, buyLimit,
       buyLimitResetCycleType, releaseDatetime, closedDatetime, viewFlg, emphasisType, sortPriority, priority,
       deleteFlg)
MASTER_TABLE(CommonStore)

struct CommonStoreCategoryMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t type = 0;
    // This is the value to pass as `costCategoryId` to PriceAfter and LimitOf. If no cost row has
    // it, they give null and 0.
    int64_t mCommonStoreLotteryCostCategoryId = 0;
    int64_t lotteryCount = 0;
    List<int64_t> adminTagIdList;
    int64_t imageNumber = 0;
    int64_t sliderDefaultValueType = 0;
    int64_t sortPriority = 0;
    bool visibleFlg = false;
    bool bulkButtonVisibleFlg = false;
    // Text in spite of its name. Compared as text, "10" comes before "9", so convert it before
    // sorting by number.
    std::string categoryGroupNumber;
    std::string groupName;
    // Also text, with the same catch when sorting.
    std::string groupPriority;
    bool deleteFlg = false;
    std::string releaseDatetime;
    std::string closedDatetime;
};
RECORD(CommonStoreCategoryMasterValueObject, id, name, type, mCommonStoreLotteryCostCategoryId, lotteryCount,
       adminTagIdList, imageNumber, sliderDefaultValueType, sortPriority, visibleFlg, bulkButtonVisibleFlg,
       categoryGroupNumber, groupName, groupPriority, deleteFlg, releaseDatetime, closedDatetime)
MASTER_TABLE(CommonStoreCategory)

struct CommonStoreLotteryCostMasterValueObject {
    int64_t id = 0;
    int64_t mCommonStoreLotteryCostCategoryId = 0;
    // Sets the order of the steps within a cost category. Gaps do no harm, as only the order
    // counts.
    int64_t stepNumber = 0;
    // How many refreshes this step covers, not a running total. Zero means that it has no end, so
    // steps sorted after it are not reached.
    int64_t availableCount = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    bool deleteFlg = false;
};
RECORD(CommonStoreLotteryCostMasterValueObject, id, mCommonStoreLotteryCostCategoryId, stepNumber, availableCount,
       mPointId, value, deleteFlg)
MASTER_TABLE_WITH(CommonStoreLotteryCost) {
    // The price of another draw of goods, after `refreshCount` of them. Null for a shop without draws.
    Ref<const CommonStoreLotteryCostMasterObject> PriceAfter(int64_t costCategoryId, int64_t refreshCount) const;
    // How many draws are possible; no value without a limit.
    Optional<int64_t> LimitOf(int64_t costCategoryId) const;

private:
    // The steps of a cost category by ascending step number; empty if there are none. Both public
    // methods go through it.
    List<Ref<const CommonStoreLotteryCostMasterObject>> StepsOf(int64_t costCategoryId) const;
};

}  // namespace engine_core::master_data
