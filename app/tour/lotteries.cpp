/*
 * Opens the lottery page from the footer, then the list of rates, the details of one entry and the
 * question before a multiple draw. Windows are closed from the top down, each one gone before the
 * next touch, and the question is answered with Cancel, so the chapter ends without a draw.
 */
#include "app/tour/tour.h"

namespace app {

// Shows the lotteries: whom they can bring, how likely that is, and what it costs.
CHAPTER(Lotteries) {
    co_await tour.BeginAtHome();
    co_await tour.Tap("Footer/Gacha");
    co_await tour.Show("GachaPage/Draws", "lottery", 1500);
    co_await tour.Tap("GachaPage/Rates");
    co_await tour.Show("GachaProbabilityListModal/Close", "lottery_rates");
    co_await tour.Tap("GachaProbabilityListModal/Item");
    co_await tour.Show("GachaProbabilityDetailModal/Close", "lottery_rate_table");
    co_await tour.Tap("GachaProbabilityDetailModal/Close");
    co_await tour.Gone("GachaProbabilityDetailModal");
    co_await tour.Tap("GachaProbabilityListModal/Close");
    co_await tour.Gone("GachaProbabilityListModal");
    co_await tour.Tap("GachaPage/Multi/Button");
    co_await tour.Show("GachaExecuteConfirmationModal/Cancel", "lottery_price");
    co_await tour.Tap("GachaExecuteConfirmationModal/Cancel");
    co_await tour.Gone("GachaExecuteConfirmationModal");
}

}  // namespace app
