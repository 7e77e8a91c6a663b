/*
 * Goes through the categories of the rankings, then a region's list and the prizes. GoOnTo clears
 * away any help that covers the page, both at the start and after each change of category, before
 * the next picture is taken.
 */
#include "app/tour/tour.h"

namespace app {

// Shows who leads in each category, what a place brings, and who is counted.
CHAPTER(Rankings) {
    constexpr int64_t Look = 1500;
    co_await tour.BeginAtHome();
    co_await tour.Tap("HomePage/Notices/Ranking");
    co_await tour.GoOnTo("RankingPage/Title/HowToPlay", "ranking_help");
    for (const char* category : {"Power", "Characters", "Points", "Daily"}) {
        co_await tour.Tap(std::string("RankingPage/Categories/") + category);
        co_await tour.GoOnTo("RankingPage/Title/HowToPlay", "ranking_help");
        co_await tour.Show("RankingPage/Lists/Own", std::string("ranking_") + category, Look);
    }
    co_await tour.Tap("RankingPage/Parts/Region");
    co_await tour.Show("RankingPage/RegionFilter/Choice", "ranking_of_a_region", Look);
    // The loop ends on Daily, so the category is changed before the prizes are opened.
    co_await tour.Tap("RankingPage/Categories/Points");
    co_await tour.Tap("RankingPage/Parts/Prizes");
    co_await tour.Show("RankingPage/Lists/Prizes", "ranking_prizes", Look);
}

}  // namespace app
