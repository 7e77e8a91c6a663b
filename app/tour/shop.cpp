/*
 * Walks along the shelves, looks at an exchange and closes it, then takes a pack through every
 * question up to the thanks. Each shelf has to be open before its goods are touched.
 */
#include "app/tour/tour.h"

namespace app {

// Visits the shop: each shelf, a pack up to the store's own window, and something for coins.
CHAPTER(Shop) {
    constexpr int64_t Look = 1500;
    co_await tour.BeginAtHome();
    co_await tour.Tap("Footer/Shop");
    co_await tour.Show("ShopPage/Banners", "shop", Look);
    for (const char* shelf : {"Beginner", "Pass", "Normal", "Exchange"}) {
        co_await tour.Tap(std::string("Tabs/") + shelf);
        // All four pictures have the same title; the running number in SavePicture keeps their
        // files apart.
        co_await tour.Show("ShopPage/Shelf", "shop_shelf", Look);
    }
    // This item is on the Exchange shelf, which has to stay last in the loop.
    co_await tour.Tap("Stores/Banners/Item");
    co_await tour.Show("ShopExchangeModal/Exchange", "exchange", Look);
    co_await tour.Tap("ShopExchangeModal/Close");

    co_await tour.Tap("Tabs/Limited");
    co_await tour.Tap("Shelf/Banners/Grid/Item");
    co_await tour.Show("ShopPackModal/Buy", "shop_pack", Look);
    co_await tour.Tap("ShopPackModal/Buy");
    co_await tour.Show("ShopProductPurchaseModal/Buy", "shop_last_look");
    co_await tour.Tap("ShopProductPurchaseModal/Buy");
    co_await tour.Show("SystemConfirmationModal/Third", "shop_sheet");
    co_await tour.Tap("SystemConfirmationModal/Third");
    // The thanks come in a window of the same name, so the button is waited for and not the
    // window.
    co_await tour.Gone("SystemConfirmationModal/Third");
    co_await tour.Show("SystemConfirmationModal/First", "shop_thanks");
}

}  // namespace app
