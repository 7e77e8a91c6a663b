#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/common_ui/training/training_popup_base.h"
#include "engine_core/networking/records/training/board.h"
#include "engine_core/networking/records/training/festivals.h"

namespace engine_core::common_ui {

struct TrainingFestivalReward {
    common_data::RewardData reward;
    // Whether it is one of the festival's main rewards.
    bool isFeatured = false;
    std::string caption = {};  // replaces the reward's name
    bool isGone = false;  // none is left, because other players have received all of them
};
class TrainingFestivalBonusRewardScrollItem : public ScrollItemBase<TrainingFestivalReward> {
public:
    Link<RewardIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<SceneObject> featuredEffect;
    Link<SceneObject> goneMark;

protected:
    void SetDataProtected(const TrainingFestivalReward& data, CancellationToken rxToken) override;
};
class TrainingFestivalRewardScroll
    : public SelectablePoolScrollGridBase<TrainingFestivalBonusRewardScrollItem, TrainingFestivalReward> {};

// Shows what a festival gives in a training: rewards, points, or both.
class TrainingFestivalRewardUI : public Component {
public:
    Link<TrainingFestivalRewardScroll> rewards;
    Link<SceneObject> pointsRoot;
    Link<OrnTextUI> pointsText;

    // Without a text for the points, these aren't shown.
    void SetData(List<TrainingFestivalReward> shown, const std::string& points = {});
    void SetData(const List<networking::FestivalPrizeContentPending>& prizes, int64_t points);
};

// Shows the festival's reward as a popup on the board.
class TrainingBoardFestivalRewardUI : public TrainingPopupBase {
public:
    Link<TrainingFestivalRewardUI> rewardUI;

    // Shows the prizes, which have to belong to the same festival. Returns at once if there are none.
    Task<> OpenAndWaitCloseAsync(List<networking::TrainingBoardFestivalPrize> prizes, TrainingPace pace,
                                 CancellationToken token);
};

}  // namespace engine_core::common_ui
