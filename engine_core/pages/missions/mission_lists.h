#pragma once

#include "engine_core/common_data/missions/mission_cache_data.h"
#include "engine_core/common_ui/controls/time_left_ui.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

// Shows a progress as a bar and as a percentage.
class MissionProgressUI : public Component {
public:
    void SetProgress(int64_t value, int64_t most);

private:
    Link<Image> progressBarImage;
    Link<OrnTextUI> percentText;
    Link<OrnTextUI> countText;
};

// A mission. Its button collects the reward, or leads to where the mission is done.
class MissionScrollItem : public common_ui::ScrollItemBase<common_data::MissionProgressPairData> {
public:
    Link<common_ui::CommonButton> receiveButton;

protected:
    void SetDataProtected(const common_data::MissionProgressPairData& data, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> titleText;
    Link<MissionProgressUI> progress;
    Link<common_ui::RewardIconUI> rewardIcon;
    Link<common_ui::CommonButton> goButton;
    Link<SceneObject> maskCompleteObject;
    Link<SceneObject> maskOverObject;  // covers the mission when its time is over
};
class MissionScroll
    : public common_ui::SelectablePoolScrollGridBase<MissionScrollItem, common_data::MissionProgressPairData> {};

// The picture of an event, with a mark if it is over or completed.
class MissionEventBannerUI : public Component {
public:
    void Show(const common_data::MissionCategoryData& event);

private:
    Link<common_ui::CommonWebImage> eventLogo;
    Link<SceneObject> badgeEndObject;
    Link<SceneObject> completedBadge;
};

// An event in the list, with its progress and its next reward.
class MissionEventScrollItem : public common_ui::ScrollItemBase<common_data::MissionCategoryData> {
protected:
    void SetDataProtected(const common_data::MissionCategoryData& data, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> titleText;
    Link<common_ui::TimeLeftUI> timeLeft;
    Link<MissionProgressUI> progress;
    Link<common_ui::RewardIconUI> rewardIcon;
    Link<MissionEventBannerUI> banner;
    Link<SceneObject> badgeObject;
    Link<SceneObject> greyMask;
};
class MissionEventScroll
    : public common_ui::SelectablePoolScrollGridBase<MissionEventScrollItem, common_data::MissionCategoryData> {};

}  // namespace engine_core::pages
