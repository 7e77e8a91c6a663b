#pragma once

#include "engine_core/common_data/characters/card_growth.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"

namespace engine_core::common_ui {

// Something that growth takes, and how much of it the player has.
struct GrowthPrice {
    std::string pictureAddress;
    int64_t possession = 0;
    int64_t required = 0;

    static List<GrowthPrice> ListOf(const common_data::PointAmounts& points);
};

class GrowthPriceItem : public ScrollItemBase<GrowthPrice> {
public:
    Link<CommonAddressableAssetImage> picture;
    Link<OrnTextUI> countText;
    // What will be left, in place of what is needed.
    bool showsRest = false;

protected:
    void SetDataProtected(const GrowthPrice& price, CancellationToken rxToken) override;
};
class GrowthPriceList : public SelectableUnPoolListUIBase<GrowthPriceItem, GrowthPrice> {};

}  // namespace engine_core::common_ui
