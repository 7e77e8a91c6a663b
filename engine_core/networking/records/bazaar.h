/*
 * Carries the search filter and the item listings of the bazaar. The filter packs its criteria
 * into key-value lists split by value type, so a further criterion can be a new key instead of a
 * new field. A buyable item names its seller, while an owned item has a fee instead.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/prizes.h"
#include "engine_core/networking/records/wrappers.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct FilterBazaarFilter {
    int64_t mBazaarItemCategoryId = 0;
    std::string freeWord;
    // The prefix gives the value type, i for integers and s for strings; List in the name marks
    // values that are lists themselves.
    List<WrapperKeyValueIntInt> iParamList;
    List<WrapperKeyValueIntIntList> iListParamList;
    List<WrapperKeyValueIntIntListList> iListListParamList;
    List<WrapperKeyValueIntStr> sParamList;
    List<WrapperKeyValueIntStrList> sListParamList;
    List<WrapperKeyValueIntInt> combineModeList;
    List<WrapperKeyValueIntInt> sortList;
};
RECORD(FilterBazaarFilter, mBazaarItemCategoryId, freeWord, iParamList, iListParamList, iListListParamList, sParamList,
       sListParamList, combineModeList, sortList)

struct ItemBuyable {
    int64_t uBazaarItemId = 0;
    int64_t sellerUMasterId = 0;
    std::string sellerUserName;
    List<PrizeJsonWrap> prizeJson;
    int64_t price = 0;
    // Start and end are independent, and the struct does not enforce their order.
    ServerDate startAt;
    ServerDate endAt;
};
RECORD(ItemBuyable, uBazaarItemId, sellerUMasterId, sellerUserName, prizeJson, price, startAt, endAt)

struct ItemOwned {
    int64_t uBazaarItemId = 0;
    List<PrizeJsonWrap> prizeJson;
    int64_t price = 0;
    int64_t fee = 0;
    ServerDate startAt;
    ServerDate endAt;
};
RECORD(ItemOwned, uBazaarItemId, prizeJson, price, fee, startAt, endAt)

}  // namespace engine_core::networking
