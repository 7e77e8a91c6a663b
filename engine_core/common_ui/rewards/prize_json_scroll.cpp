/*
 * Loads each prize's icon into its item, detached under the item's token, so that filling the row
 * doesn't wait.
 */
#include "engine_core/common_ui/rewards/prize_json_scroll.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(PrizeJsonScrollItem, icon)
COMPONENT(PrizeJsonScroll)

void PrizeJsonScrollItem::SetDataProtected(const common_data::RewardData& reward, CancellationToken rxToken) {
    Detach(icon->LoadAndSettingViewAsync(reward, std::move(rxToken)));
}

}  // namespace engine_core::common_ui
