#pragma once

#include "engine_core/common_data/shop/packs.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// Leads the player through a purchase: birthday, consent, the pack's window, the payment, and thanks. True if he has
// the pack now; after a failure he has been told why. If he cancels, this throws a `CancelledError`. It also does if
// the offer has ended meanwhile, or if the pack's equipment doesn't fit. The player may then be elsewhere.
Task<bool> PurchaseAsync(common_data::Pack pack, common_data::PurchaseType way, CancellationToken token);
// Asks the store for packs that were paid for earlier and haven't arrived yet. True if something has come.
Task<bool> RestorePurchases(CancellationToken token);

// Shows offers that the server has chosen for the player, each of them once. Call it after something good. If he wants
// to see one of them, this leads to the shop, and the others wait for the next time.
Task<> ShowSaleIntroductionAsync(CancellationToken token);

Task<> OpenPaymentLawModalAsync(CancellationToken token);

// Shows packs that share a picture, and stays open while the player buys them.
struct ShopPackModalArgs {
    common_data::PackShelves shelves;
    ShopTopSheetType shelf = ShopTopSheetType::Limited;
    int64_t imageNumber = 0;
    // Sells a pack. Returns what the shop has afterward.
    std::function<Task<common_data::PackShelves>(common_data::ShownPack wanted)> buy = {};
};
WINDOW(ShopPack, ShopPackModalArgs)

// Shows what a pack contains and costs. True if the player buys it.
struct ShopProductPurchaseModalArgs {
    common_data::Pack pack;
    common_data::PurchaseType way = common_data::PurchaseType::Price;
};
WINDOW(ShopProductPurchase, ShopProductPurchaseModalArgs, bool)

}  // namespace engine_core::pages
