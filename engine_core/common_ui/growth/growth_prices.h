#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"

namespace engine_core::common_ui {

// Something that the player pays with, or gets: points, or pieces of a card.
struct GrowthPrice {
    common_data::RewardData item;  // the item, and how many are needed
    int64_t possession = 0;
    bool isGain = false;

    static List<GrowthPrice> ListOf(const common_data::PointAmounts& points);
    static List<GrowthPrice> GainsOf(const common_data::PointAmounts& points);
    static GrowthPrice OfPieces(int64_t cardMId, int64_t count);
    // The points among them.
    static common_data::PointAmounts PointsOf(const List<GrowthPrice>& prices);
};

// Held, it tells all about what is paid with.
class GrowthPriceItem : public ScrollItemBase<GrowthPrice> {
public:
    Link<RewardIconUI> icon;
    Link<OrnTextUI> countText;
    // The balance afterward, in place of the price.
    bool showsRest = false;

protected:
    void SetDataProtected(const GrowthPrice& price, CancellationToken rxToken) override;
};
class GrowthPriceList : public SelectableUnPoolListUIBase<GrowthPriceItem, GrowthPrice> {};

}  // namespace engine_core::common_ui
