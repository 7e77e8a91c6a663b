/*
 * Turns amounts of points or pieces into price entries and shows each beside what the player has.
 * The balance is read when an entry is made, so a list must be made anew after a payment. PointsOf
 * goes the other way and gathers the points from a list of entries.
 */
#include "engine_core/common_ui/growth/growth_prices.h"

#include "engine_core/common_data/characters/user_card_piece_data.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::RewardData;
using common_data::RewardType;

COMPONENT(GrowthPriceItem, icon, countText, showsRest)
COMPONENT(GrowthPriceList)

List<GrowthPrice> GrowthPrice::ListOf(const common_data::PointAmounts& points) {
    auto prices = List<GrowthPrice>::Empty();
    for (const auto& [pointMId, amount] : points) {
        auto point = Tables().PointMaster().FindData(pointMId);
        // A point without a row in the master table still gets an entry, built from its id and
        // amount alone, so no part of the price goes missing from the list.
        prices.Add({.item = point ? RewardData::OfPoint(*point, amount)
                                  : RewardData{.type = RewardType::Point, .targetMId = pointMId, .value = amount},
                    .possession = common_data::Balance(pointMId)});
    }
    return prices;
}

List<GrowthPrice> GrowthPrice::GainsOf(const common_data::PointAmounts& points) {
    List<GrowthPrice> gains = ListOf(points);
    for (GrowthPrice& gain : gains) gain.isGain = true;
    return gains;
}

GrowthPrice GrowthPrice::OfPieces(int64_t cardMId, int64_t count) {
    return {.item = RewardData::OfPieces(cardMId, count), .possession = User().CardPieceDataTable().CountOf(cardMId)};
}

// Pieces are skipped, and amounts of the same point add up: 300 and 200 give 500. isGain isn't
// looked at, so gains in the list would count as costs.
common_data::PointAmounts GrowthPrice::PointsOf(const List<GrowthPrice>& prices) {
    common_data::PointAmounts points;
    for (const GrowthPrice& price : prices) {
        if (price.item.type == RewardType::Point) points[price.item.targetMId] += price.item.value;
    }
    return points;
}

void GrowthPriceItem::SetDataProtected(const GrowthPrice& price, CancellationToken rxToken) {
    int64_t has = price.possession, count = price.item.value;
    // With 1200 owned and a price of 500, showsRest gives 1,200 → 700, or 1,200 → 1,700 for a
    // gain; otherwise it reads 1,200 / 500. With only 300 owned, the 300 is coloured.
    countText->SetText(
        showsRest ? Format("{0:N0} <color=#66719A>→</color> {1:N0}", has, price.isGain ? has + count : has - count)
                  : Format(has < count ? "<color=#D12C49>{0:N0}</color> / {1:N0}" : "{0:N0} / {1:N0}", has, count));
    Detach(icon->LoadAndSettingViewAsync(price.item, std::move(rxToken)));
}

}  // namespace engine_core::common_ui
