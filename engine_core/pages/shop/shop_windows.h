#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// Asks for the player's birthday, on which the monthly limit of payments depends. True if it is registered.
struct PurchaseAgeConfirmationModalArgs {
    std::function<void()> onUpdateUI = {};
    // If set, this function gets the birthday, and the server doesn't.
    std::function<void(const std::string& birthday)> fromTitleAction = {};
};
WINDOW(PurchaseAgeConfirmation, PurchaseAgeConfirmationModalArgs, bool)

// A store in which the player pays with medals, marks or other points.
struct ShopExchangeModalArgs {
    int64_t commonStoreCategoryMId = 0;
};
WINDOW(ShopExchange, ShopExchangeModalArgs)

// The passes that the player has.
WINDOW(Subscription)

}  // namespace engine_core::pages
