#include "engine_core/common_ui/controls/ad_button.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_ad_reward_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"
#include "platform/services/ad_service.h"

namespace engine_core::common_ui {

COMPONENT(AdRewardButton)
COMPONENT(AdButton, descriptionText, countText, button, timerRoot, timerText)

using apps::AppTime;

void AdRewardButton::Offer(bool isOn, bool withVideo) {
    isOffered = isOn;
    needsVideo = withVideo;
    Refresh();
}

void AdRewardButton::OnEnabled() {
    CommonButton::OnEnabled();
    AdService& service = AdService::Instance();
    notices.Add(service.Available().Subscribe([this](const AdInfo&) { Refresh(); }));
    notices.Add(service.Unavailable().Subscribe([this](Unit) { Refresh(); }));
    Refresh();
}

void AdRewardButton::OnDisabled() {
    notices.End();
    CommonButton::OnDisabled();
}

void AdRewardButton::Refresh() {
    SetInteractable(isOffered && (!needsVideo || AdService::Instance().IsAvailable()));
}

void AdButton::SetData(const Ref<common_data::AdRewardMasterWrapData>& master) {
    const auto& rewards = User().AdRewardDataTable();
    Ref<common_data::UserAdRewardData> reward = rewards.GetValueOrDefault(master ? master->MId : -1);
    int64_t count = reward ? reward->RemainingCount() : 0;
    Owner().SetActive(count > 0);
    if (count <= 0) return;
    remainingTimes = count;
    nextGrantAt = reward->NextGrantedAt();
    needsVideo = !reward->CanSkipByUserTags();
    Refresh();
    descriptionText->SetText(needsVideo ? Texts().CommonMessage().RewardedAdPlayAndDrawGacha()
                                        : Texts().CommonMessage().RewardedAdSkipAndDrawGacha());
    countText->SetText(Format(Texts().CommonMessage().RemainingRewardTimeCount(), count));
}

void AdButton::UpdateState(int64_t times) {
    remainingTimes = times;
    nextGrantAt = {};
    Refresh();
}

void AdButton::ShowNow() {
    TimeSpan left = nextGrantAt - AppTime::Now();
    bool isWaiting = remainingTimes > 0 && left > TimeSpan();
    button->Offer(remainingTimes > 0 && !isWaiting, needsVideo);
    if (timerRoot) timerRoot->SetActive(isWaiting);
    if (!isWaiting || !timerText) return;
    timerText->SetText(Format(Texts().CommonMessage().RewardedAdNextTime(), FormatTimeSpan(left, "hh\\:mm\\:ss")));
}

}  // namespace engine_core::common_ui
