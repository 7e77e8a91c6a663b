/*
 * Covers the bazaar calls: browsing, listing one's own items, pricing, selling, buying and
 * cancelling. The user flow links them through ids, as buying and cancelling act on a
 * uBazaarItemId, while the price lookup takes an mBazaarItemId. Calls with nothing extra to report
 * answer with a Response that adds no fields to the base, so their outcome has to be read from the
 * base record.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/bazaar.h"

namespace engine_core::networking {

struct BazaarBuyAPIPost : AppAPIPostBase {
    // The only field sent, so the request carries neither price nor amount; a caller cannot state
    // here what it expects to pay.
    int64_t uBazaarItemId = 0;
};
RECORD_DERIVED(BazaarBuyAPIPost, AppAPIPostBase, uBazaarItemId)
struct BazaarBuyAPIResponse : AppAPIResponseBase {};
// An empty record is still registered, with no field names after the base, because the endpoint
// stem needs both a Post and a Response type.
RECORD_DERIVED(BazaarBuyAPIResponse, AppAPIResponseBase)
ENDPOINT(BazaarBuy, "bazaar/buy")

struct BazaarCancelSaleAPIPost : AppAPIPostBase {
    int64_t uBazaarItemId = 0;
    bool isFreeCancel = false;
};
RECORD_DERIVED(BazaarCancelSaleAPIPost, AppAPIPostBase, uBazaarItemId, isFreeCancel)
struct BazaarCancelSaleAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(BazaarCancelSaleAPIResponse, AppAPIResponseBase)
ENDPOINT(BazaarCancelSale, "bazaar/cancelSale")

struct BazaarCancelSaleByExpirationAPIPost : AppAPIPostBase {
    // Takes many ids in one request, unlike cancelSale, and has no isFreeCancel field.
    List<int64_t> uBazaarItemIdList;
};
RECORD_DERIVED(BazaarCancelSaleByExpirationAPIPost, AppAPIPostBase, uBazaarItemIdList)
struct BazaarCancelSaleByExpirationAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(BazaarCancelSaleByExpirationAPIResponse, AppAPIResponseBase)
ENDPOINT(BazaarCancelSaleByExpiration, "bazaar/cancelSaleByExpiration")

struct BazaarGetItemListAPIPost : AppAPIPostBase {
    FilterBazaarFilter filter;
};
RECORD_DERIVED(BazaarGetItemListAPIPost, AppAPIPostBase, filter)
struct BazaarGetItemListAPIResponse : AppAPIResponseBase {
    List<ItemBuyable> bazaarItemList;
    // Travels with the list so that the caller can tell a reply flagged as over the limit from an
    // ordinary one; it reads false when unset.
    bool isOverLimit = false;
};
RECORD_DERIVED(BazaarGetItemListAPIResponse, AppAPIResponseBase, bazaarItemList, isOverLimit)
ENDPOINT(BazaarGetItemList, "bazaar/getItemList")

struct BazaarGetItemListDebugAPIPost : AppAPIPostBase {
    FilterBazaarFilter filter;
};
// Takes the same filter as getItemList, but its reply adds no item list, so it cannot stand in for
// that call.
RECORD_DERIVED(BazaarGetItemListDebugAPIPost, AppAPIPostBase, filter)
struct BazaarGetItemListDebugAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(BazaarGetItemListDebugAPIResponse, AppAPIResponseBase)
ENDPOINT(BazaarGetItemListDebug, "bazaar/getItemListDebug")

struct BazaarGetMyItemListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(BazaarGetMyItemListAPIPost, AppAPIPostBase)
struct BazaarGetMyItemListAPIResponse : AppAPIResponseBase {
    // Holds ItemOwned entries, the type that sell also returns, whereas browsing yields
    // ItemBuyable. A newly sold entry can therefore be appended to this list without conversion.
    List<ItemOwned> bazaarItemList;
};
RECORD_DERIVED(BazaarGetMyItemListAPIResponse, AppAPIResponseBase, bazaarItemList)
ENDPOINT(BazaarGetMyItemList, "bazaar/getMyItemList")

struct BazaarGetRecommendedPriceAPIPost : AppAPIPostBase {
    // Not the uBazaarItemId used to buy or cancel. Both are int64_t, so passing the wrong one
    // compiles.
    int64_t mBazaarItemId = 0;
};
RECORD_DERIVED(BazaarGetRecommendedPriceAPIPost, AppAPIPostBase, mBazaarItemId)
struct BazaarGetRecommendedPriceAPIResponse : AppAPIResponseBase {
    int64_t recommendedPrice = 0;
};
RECORD_DERIVED(BazaarGetRecommendedPriceAPIResponse, AppAPIResponseBase, recommendedPrice)
ENDPOINT(BazaarGetRecommendedPrice, "bazaar/getRecommendedPrice")

struct BazaarSellAPIPost : AppAPIPostBase {
    int64_t itemType = 0;
    // Sent along with masterItemId and itemType; all three default to 0, so set whichever ones the
    // item needs explicitly.
    int64_t userItemId = 0;
    int64_t masterItemId = 0;
    int64_t amount = 0;
    int64_t price = 0;
};
RECORD_DERIVED(BazaarSellAPIPost, AppAPIPostBase, itemType, userItemId, masterItemId, amount, price)
struct BazaarSellAPIResponse : AppAPIResponseBase {
    ItemOwned bazaarItem;
};
RECORD_DERIVED(BazaarSellAPIResponse, AppAPIResponseBase, bazaarItem)
ENDPOINT(BazaarSell, "bazaar/sell")

}  // namespace engine_core::networking
