#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"

namespace engine_core::common_ui {

// A row of prizes that only consists of their icons.
class PrizeJsonScrollItem : public ScrollItemBase<common_data::RewardData> {
protected:
    void SetDataProtected(const common_data::RewardData& reward, CancellationToken rxToken) override;

private:
    Link<RewardIconUI> icon;
};
class PrizeJsonScroll : public SelectablePoolScrollGridBase<PrizeJsonScrollItem, common_data::RewardData> {};

}  // namespace engine_core::common_ui
