#include "engine_core/pages/missions/mission_lists.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/server_actions.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using apps::AppTime;
using common_data::MissionCategoryData;
using common_data::MissionProgressPairData;
using common_data::RewardData;

COMPONENT(MissionProgressUI, progressBarImage, percentText, countText)
COMPONENT(MissionScrollItem, titleText, progress, rewardIcon, receiveButton, goButton, maskCompleteObject,
          maskOverObject)
COMPONENT(MissionScroll)
COMPONENT(MissionEventBannerUI, eventLogo, badgeEndObject, completedBadge)
COMPONENT(MissionEventScrollItem, titleText, timeLeft, progress, rewardIcon, banner, badgeObject, greyMask)
COMPONENT(MissionEventScroll)

namespace {

// Shows the time until the missions end, and after that the time until their rewards expire. A time far away isn't
// shown.
void ShowTimeLeft(common_ui::TimeLeftUI& timeLeft, const master_data::DailyMissionCategoryMasterObject& category) {
    constexpr int32_t MostDays = 99;
    if (category.IsOver(AppTime::Now())) {
        timeLeft.Show(category.LastReceipt(), Texts().ParamUnitAndFormat().MissionReceiveRemainTime(), MostDays);
    } else {
        timeLeft.Show(*category.endAt.Date(), Texts().CommonMessage().RemainTime(), MostDays);
    }
}

}  // namespace

void MissionProgressUI::SetProgress(int64_t value, int64_t most) {
    countText->SetPlainText(Texts().ParamUnitAndFormat().FormatFraction(value, most));
    int64_t percent = most > 0 ? std::clamp<int64_t>(value * 100 / most, 0, 100) : 0;
    percentText->SetNumber(percent);
    progressBarImage->SetFillAmount(static_cast<float>(percent) / 100);
    progressBarImage->SetStyle(percent < 100 ? "gauge-fill" : "gauge-full");
}

void MissionScrollItem::SetDataProtected(const MissionProgressPairData& data, CancellationToken rxToken) {
    titleText->SetText(common_data::ServerText(data.mission->description));
    progress->SetProgress(data.progress ? data.progress->passingCount : 0, data.mission->requireCount);

    List<RewardData> rewards = RewardData::ListOf(data.mission->prizeJson);
    rewardIcon->Owner().SetActive(!rewards.IsEmpty());
    if (!rewards.IsEmpty()) Detach(rewardIcon->LoadAndSettingViewAsync(rewards.First(), rxToken));

    receiveButton->Owner().SetActive(data.HasReceivingReward());
    bool isOver = data.IsStillProgressing() && data.category->IsOver(AppTime::Now());
    goButton->Owner().SetActive(data.IsStillProgressing() && !isOver && !data.mission->linkEx.empty());
    maskOverObject->SetActive(isOver);
    maskCompleteObject->SetActive(data.IsCompleted());
    OnTap(goButton, [link = data.mission->linkEx](CancellationToken) { return RunServerAction(link); });
}

void MissionEventBannerUI::Show(const MissionCategoryData& event) {
    badgeEndObject->SetActive(event.category->IsOver(AppTime::Now()));
    completedBadge->SetActive(event.IsCompleted());
    std::string url = web_assets::WebAssetUrlGetter::GetDailyMissionCategoryTextureUrl(event.category->symbolName);
    Detach(eventLogo->SetImageUrlAsync(url, DestroyToken()));
}

void MissionEventScrollItem::SetDataProtected(const MissionCategoryData& data, CancellationToken rxToken) {
    titleText->SetText(common_data::ServerText(data.category->name));
    ShowTimeLeft(*timeLeft, *data.category);
    timeLeft->OnEnded().Subscribe(rxToken, [this](Unit) { SetData(CurrentData()); });
    progress->SetProgress(std::ranges::count_if(data.missions, &MissionProgressPairData::IsCompleted),
                          data.missions.Count());
    banner->Show(data);
    const MissionProgressPairData* next = data.missions.Find([](const auto& each) { return !each.IsCompleted(); });
    List<RewardData> rewards = next ? RewardData::ListOf(next->mission->prizeJson) : List<RewardData>::Empty();
    rewardIcon->Owner().SetActive(!rewards.IsEmpty());
    if (!rewards.IsEmpty()) Detach(rewardIcon->LoadAndSettingViewAsync(rewards.First(), rxToken));
    badgeObject->SetActive(data.HasReceivingReward());
    greyMask->SetActive(data.IsCompleted() || (data.category->IsOver(AppTime::Now()) && !data.HasReceivingReward()));
}

}  // namespace engine_core::pages
