#include "engine_core/common_ui/rankings/ranking_prizes.h"

#include <fmt/format.h>

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(RankingImageUI, frame, medal, placeText)
COMPONENT(RankingBandScrollItem, rankingImageUI, prizes, ownFrame)
COMPONENT(RankingBandScroll)

namespace {

bool HasMedal(int64_t rank) {
    return 1 <= rank && rank <= 3;
}
std::string PlaceOf(int64_t rank) {
    return HasMedal(rank) ? "" : rank > 0 ? std::to_string(rank) : "-";
}

}  // namespace

void RankingImageUI::SetRanking(int64_t rank) {
    Show(rank, PlaceOf(rank));
}

void RankingImageUI::SetRewardRanking(const networking::RankingPrize& band) {
    int64_t best = band.upperRanking, worst = band.lowerRanking;
    Show(worst, worst <= 0 || best == worst ? PlaceOf(worst) : fmt::format("{}–{}", best, worst));
}

void RankingImageUI::Show(int64_t frameOf, const std::string& places) {
    frame->SetStyle(HasMedal(frameOf) ? fmt::format("place-{}", frameOf) : "place");
    medal->SetActive(places.empty());
    placeText->SetPlainText(places);
}

List<RankingBand> RankingBand::ListOf(const List<networking::RankingPrize>& prizes, int64_t ownRank) {
    auto bands = List<RankingBand>::Empty();
    for (const auto& prize : prizes) bands.Add({prize, ownRank > 0 && prize.IsWithinRank(ownRank)});
    return bands;
}

void RankingBandScrollItem::SetDataProtected(const RankingBand& band, CancellationToken) {
    constexpr int32_t RoomFor = 5;
    ownFrame->SetActive(band.isOwn);
    rankingImageUI->SetRewardRanking(band.prize);
    prizes->SetItemDataList(common_data::RewardData::ListOf(band.prize.prizeList));
    prizes->scrollGrid->interactable = prizes->DataList().Count() > RoomFor;
}

}  // namespace engine_core::common_ui
