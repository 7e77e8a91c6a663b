#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// Asks for the birthday that the monthly limit of payments depends on. Answers whether it is registered.
struct PurchaseAgeConfirmationModalArgs {
    std::function<void()> onUpdateUI = {};
    // Given, it gets the birthday in place of the server.
    std::function<void(const std::string& birthday)> fromTitleAction = {};
};
WINDOW(PurchaseAgeConfirmation, PurchaseAgeConfirmationModalArgs, bool)

// A store that takes medals, marks or other points.
struct ShopExchangeModalArgs {
    int64_t commonStoreCategoryMId = 0;
};
WINDOW(ShopExchange, ShopExchangeModalArgs)

// The passes that the player has.
WINDOW(Subscription)

}  // namespace engine_core::pages
