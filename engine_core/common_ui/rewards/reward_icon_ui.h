#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/part_holder.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// The icon of a reward, with its number. A mark shows that the player has never had this character or scene card. If
// the icon has a button, a long touch shows the details.
class RewardIconUI : public Component, public TapTarget {
public:
    Maybe<CommonButton> button;
    Link<PartHolder> icon;
    Maybe<OrnTextUI> countText;
    Maybe<SceneObject> newLabelObject;
    bool forceHiddenCount = false;
    // Whether the details of a character have a button to the library. It is only shown if the player has the
    // character.
    bool leadsToLibrary = false;
    // Whether they have a button to his aptitude even without one to the library.
    bool alwaysShowsAptitude = false;

    Task<> LoadAndSettingViewAsync(common_data::RewardData reward, CancellationToken token);
    // Changes the number and keeps the reward.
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
