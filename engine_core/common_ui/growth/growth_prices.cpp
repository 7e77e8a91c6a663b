#include "engine_core/common_ui/growth/growth_prices.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(GrowthPriceItem, picture, countText, showsRest)
COMPONENT(GrowthPriceList)

List<GrowthPrice> GrowthPrice::ListOf(const common_data::PointAmounts& points) {
    const auto& owned = User().PointDataTable();
    auto prices = List<GrowthPrice>::Empty();
    for (const auto& [pointMId, amount] : points) {
        auto point = master_data::PointMasterObject::FindRow(pointMId);
        std::string symbol = point ? point->symbolName : "";
        prices.Add({.pictureAddress = addressables::AddressableAddressGetter::GetPointMainSpriteAddress(symbol),
                    .possession = owned.CountOf(pointMId),
                    .required = amount});
    }
    return prices;
}

void GrowthPriceItem::SetDataProtected(const GrowthPrice& price, CancellationToken rxToken) {
    bool isShort = price.possession < price.required;
    countText->SetText(showsRest ? Format("{0:N0} <color=#66719A>→</color> {1:N0}", price.possession,
                                          price.possession - price.required)
                                 : Format(isShort ? "<color=#D12C49>{0:N0}</color> / {1:N0}" : "{0:N0} / {1:N0}",
                                          price.possession, price.required));
    Detach(picture->SetAddressAsync(price.pictureAddress, rxToken));
}

}  // namespace engine_core::common_ui
