#pragma once

#include "engine_core/common_data/shop/packs.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// Birthday, consent, the product's window, payment, thanks. True if the player has it now; all else has been told. The
// token has to live longer than the shop's windows: thanks and errors take them along. An offer that has ended leads
// home and cancels.
Task<bool> PurchaseAsync(common_data::Pack pack, common_data::PurchaseType way, CancellationToken token);
// What was paid for before and hasn't arrived yet. Answers whether something has come.
Task<bool> BringHomePurchases(CancellationToken token);

// After something good: the offers that the server has for the player, each once. One that he looks at leads to the
// shop, and the others wait for the next time.
Task<> ShowSaleIntroductionAsync(CancellationToken token);

Task<> OpenPaymentLawModalAsync(CancellationToken token);

// Packs that share a picture. Answers which one the player wants.
struct ShopPackModalArgs {
    common_data::PackShelves shelves;
    ShopTopSheetType shelf = ShopTopSheetType::Limited;
    int64_t imageNumber = 0;
};
WINDOW(ShopPack, ShopPackModalArgs, int64_t)

// The last look before the payment. Answers whether he buys.
struct ShopProductPurchaseModalArgs {
    common_data::Pack pack;
    common_data::PurchaseType way = common_data::PurchaseType::Price;
};
WINDOW(ShopProductPurchase, ShopProductPurchaseModalArgs, bool)

}  // namespace engine_core::pages
