#pragma once

#include "engine_core/common_data/shop/exchange_store_data.h"
#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/endpoints/shop.h"

// What an exchange store opens above itself.
namespace engine_core::pages {

// The goods are no longer what the player saw.
constexpr int64_t ExchangeRefused = -1;

// How many of it, and what they cost. Answers how many the player has got, or `ExchangeRefused`.
struct ShopExchangeConfirmModalArgs {
    common_data::ExchangeGoods goods;
    bool startsAtMost = false;
};
WINDOW(ShopExchangeConfirm, ShopExchangeConfirmModalArgs, int64_t)

// The price of other goods than those of the day. The reply if he has paid it.
struct ShopExchangeUpdateModalArgs {
    int64_t commonStoreCategoryMId = 0;
    int64_t updateCount = 0;  // today, so far
};
WINDOW(ShopExchangeUpdate, ShopExchangeUpdateModalArgs, Optional<networking::ShopLotStoreAPIResponse>)

}  // namespace engine_core::pages
