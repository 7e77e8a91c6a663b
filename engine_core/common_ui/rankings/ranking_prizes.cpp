/*
 * Draws places in a ranking and the prizes for them. ListOf marks the bands that contain the
 * player's own rank, and each row then hands its band to RankingImageUI and its prizes to an inner
 * scroll.
 */
#include "engine_core/common_ui/rankings/ranking_prizes.h"

#include <fmt/format.h>

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(RankingImageUI, frame, placeText)
COMPONENT(RankingBandScrollItem, rankingImageUI, prizes, ownFrame)
COMPONENT(RankingBandScroll)

void RankingImageUI::SetRanking(int64_t rank) {
    Show(rank, rank > 0 ? std::to_string(rank) : "-");
}

void RankingImageUI::SetRewardRanking(const networking::RankingPrize& band) {
    int64_t best = band.upperRanking, worst = band.lowerRanking;
    // A band of a single place shows one number, and one without a worst place shows a dash.
    // Places 4 to 10 become "4–10".
    if (worst <= 0 || best == worst) return SetRanking(worst);
    Show(worst, fmt::format("{}–{}", best, worst));
}

void RankingImageUI::Show(int64_t frameOf, const std::string& places) {
    // Places 2 to 3 get the frame "place-3", but 3 to 5 get the plain one.
    bool hasMedal = 1 <= frameOf && frameOf <= 3;
    frame->SetStyle(hasMedal ? fmt::format("place-{}", frameOf) : "place");
    placeText->SetPlainText(places);
}

List<RankingBand> RankingBand::ListOf(const List<networking::RankingPrize>& prizes, int64_t ownRank) {
    auto bands = List<RankingBand>::Empty();
    // Rank 0 means no place, so it must not be looked up in a band.
    for (const auto& prize : prizes) bands.Add({prize, ownRank > 0 && prize.IsWithinRank(ownRank)});
    return bands;
}

void RankingBandScrollItem::SetDataProtected(const RankingBand& band, CancellationToken) {
    constexpr int32_t RoomFor = 5;
    ownFrame->SetActive(band.isOwn);
    rankingImageUI->SetRewardRanking(band.prize);
    prizes->SetItemDataList(common_data::RewardData::ListOf(band.prize.prizeList));
    // Dragging works only from the sixth prize on.
    prizes->scrollGrid->interactable = prizes->DataList().Count() > RoomFor;
}

}  // namespace engine_core::common_ui
