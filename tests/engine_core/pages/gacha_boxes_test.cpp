/*
 * Checks the order in which HighlightsOf lists the crates of a gacha, by their numbers alone, and
 * that a huge range of crates gives a short list.
 */
#include "engine_core/pages/gacha/gacha_boxes.h"

#include <gmock/gmock.h>

namespace engine_core::pages {

using networking::BoxBoxContent;

// The last row applies to all later crates, up to the largest number.
TEST(GachaBoxes, TheCurrentOneComesFirstAndFinishedOnesLast) {
    constexpr int64_t Largest = std::numeric_limits<int64_t>::max();
    auto numbers = [](int64_t current, int64_t first, int64_t last) {
        networking::BoxInfo boxes;
        boxes.currentBox = {.boxNumber = current, .contentList = List<BoxBoxContent>::Empty()};
        // The first row is for crate 1 alone, the second for all from first to last.
        boxes.boxList = {{1, 1, List<BoxBoxContent>::Empty()}, {first, last, List<BoxBoxContent>::Empty()}};
        std::vector<int64_t> shown;
        for (const GachaBoxHighlights& box : HighlightsOf(boxes)) shown.push_back(box.number);
        return shown;
    };
    EXPECT_THAT(numbers(3, 2, 5), testing::ElementsAre(3, 4, 5, 1, 2));
    auto many = numbers(2, 2, Largest);
    // The current crate, 100 later ones and the finished crate 1: the later ones are limited.
    EXPECT_EQ(many.size(), 102);
    EXPECT_EQ(many.front(), 2);
    EXPECT_EQ(many.back(), 1);
    // No later number exists here, and counting on would overflow.
    EXPECT_EQ(numbers(Largest, Largest - 1, Largest).front(), Largest);
}

}  // namespace engine_core::pages
