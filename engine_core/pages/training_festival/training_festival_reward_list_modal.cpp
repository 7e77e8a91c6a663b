#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/training_festival/training_festival_windows.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::MissionProgressPairData;
using common_data::RewardData;

class TrainingFestivalRewardScrollItem : public common_ui::ScrollItemBase<MissionProgressPairData> {
protected:
    void SetDataProtected(const MissionProgressPairData& mission, CancellationToken rxToken) override {
        // The row only shows the first reward of the mission.
        List<RewardData> rewards = RewardData::ListOf(mission.mission->prizeJson);
        nameText->SetText(rewards.IsEmpty() ? "" : rewards.First().name);
        detailText->SetText(Format(Texts().ModalTitleAndMessage().FestivalRewardItemDetail(),
                                   Format("{0:N0}", mission.mission->requireCount)));
        receivedCover->SetActive(mission.IsCompleted());
        icon->Owner().SetActive(!rewards.IsEmpty());
        if (!rewards.IsEmpty()) Detach(icon->LoadAndSettingViewAsync(rewards.First(), std::move(rxToken)));
    }

private:
    Link<common_ui::RewardIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> detailText;
    Link<SceneObject> receivedCover;
};
COMPONENT(TrainingFestivalRewardScrollItem, icon, nameText, detailText, receivedCover)

class TrainingFestivalPointRewardScroll
    : public common_ui::SelectablePoolScrollGridBase<TrainingFestivalRewardScrollItem, MissionProgressPairData> {};
COMPONENT(TrainingFestivalPointRewardScroll)

class TrainingFestivalRewardListModal : public common_ui::ModalBase<TrainingFestivalRewardListModal> {
protected:
    Task<> OnPreOpen() override {
        pointsText->SetNumber(Arguments().points);
        rewards->SetItemDataList(Arguments().missions);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<OrnTextUI> pointsText;
    Link<TrainingFestivalPointRewardScroll> rewards;
    Link<common_ui::CommonButton> closeButton;
};
COMPONENT(TrainingFestivalRewardListModal, pointsText, rewards, closeButton)

}  // namespace engine_core::pages
