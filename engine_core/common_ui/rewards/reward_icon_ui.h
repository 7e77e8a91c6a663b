#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/part_holder.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// Any reward by the icon that it has everywhere, with its count and a mark for a character or scene card that the
// player never had. Where it is a button, a touch that stays tells what the reward is.
class RewardIconUI : public Component, public TapTarget {
public:
    Maybe<CommonButton> button;
    Link<PartHolder> icon;
    Maybe<OrnTextUI> countText;
    Maybe<SceneObject> newLabelObject;
    bool forceHiddenCount = false;
    // From characters that the player has.
    bool leadsToLibrary = false;

    Task<> LoadAndSettingViewAsync(common_data::RewardData reward, CancellationToken token);
    // Another count of what it shows.
    void SetCount(int64_t count);
};

// A row with icon, name and count.
class UserRewardScrollItem : public ScrollItemBase<common_data::RewardData> {
protected:
    void SetDataProtected(const common_data::RewardData& reward, CancellationToken rxToken) override;

private:
    Link<RewardIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> countText;
};
class UserRewardScroll : public SelectablePoolScrollGridBase<UserRewardScrollItem, common_data::RewardData> {};

}  // namespace engine_core::common_ui
