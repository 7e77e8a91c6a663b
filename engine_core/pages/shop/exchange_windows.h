#pragma once

#include "engine_core/common_data/shop/exchange_store_data.h"
#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/endpoints/shop.h"

// Windows that an exchange store opens.
namespace engine_core::pages {

// The answer if the server has refused, since the goods have changed meanwhile.
constexpr int64_t ExchangeRefused = -1;

// Asks how many the player wants. Answers with the number that he has bought, or with `ExchangeRefused`.
struct ShopExchangeConfirmModalArgs {
    common_data::ExchangeGoods goods;
    bool startsAtMost = false;
};
WINDOW(ShopExchangeConfirm, ShopExchangeConfirmModalArgs, int64_t)

// Offers to draw other goods, for a price. If the player pays, it answers with the server's reply.
struct ShopExchangeUpdateModalArgs {
    int64_t commonStoreCategoryMId = 0;
    int64_t updateCount = 0;  // how often he has done so today
};
WINDOW(ShopExchangeUpdate, ShopExchangeUpdateModalArgs, Optional<networking::ShopLotStoreAPIResponse>)

}  // namespace engine_core::pages
