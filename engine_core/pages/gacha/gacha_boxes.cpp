#include "engine_core/pages/gacha/gacha_boxes.h"

namespace engine_core::pages {

using networking::BoxBox;
using networking::BoxBoxContent;

List<GachaBoxPrize> PrizesOf(const List<BoxBoxContent>& contents) {
    auto prizes = List<GachaBoxPrize>::Empty();
    for (const BoxBoxContent& content : contents) {
        auto rewards = common_data::RewardData::ListOf(content.prizeList);
        if (!rewards.IsEmpty()) prizes.Add({rewards[0], content.count, content.initialCount, content.isFeatured});
    }
    return prizes;
}

List<GachaBoxHighlights> HighlightsOf(const networking::BoxInfo& boxes) {
    // The last range of crates may have no real end: its last number can be the largest that there is.
    constexpr int64_t MaxOthers = 100;
    const networking::BoxCurrentBox& current = boxes.currentBox;
    int64_t first = std::max<int64_t>(current.boxNumber, MaxOthers + 1) - MaxOthers;
    int64_t last = current.boxNumber + std::min(MaxOthers, std::numeric_limits<int64_t>::max() - current.boxNumber);
    auto shown = List<GachaBoxHighlights>::Empty(), finished = List<GachaBoxHighlights>::Empty();
    for (const BoxBox& range : boxes.boxList) {
        int64_t begin = std::max(range.boxNumberMin, first), end = std::min(range.boxNumberMax, last);
        for (int64_t left = end - begin; left >= 0; --left) {
            int64_t i = end - left;
            bool isCurrent = i == current.boxNumber, isFinished = i < current.boxNumber;
            GachaBoxHighlights box{i, isCurrent, PrizesOf(isCurrent ? current.contentList : range.contentList)};
            box.prizes.RemoveAll([](const GachaBoxPrize& prize) { return !prize.isFeatured; });
            if (isFinished) {
                for (GachaBoxPrize& prize : box.prizes) prize.count = 0;
            }
            (isFinished ? finished : shown).Add(std::move(box));
        }
    }
    shown.AddRange(finished);
    return shown;
}

}  // namespace engine_core::pages
