#include "platform/services/ad_service.h"

namespace platform {

Ref<AdService> AdService::MakeStandIn() {
    return New<LocalAds>();
}

Task<> LocalAds::Initialize(std::string, CancellationToken token) {
    co_await Delay(answerDelay, token);
    isInitialized = true;
}

void LocalAds::Load() {
    Detach(AnswerLoad());
}

Task<> LocalAds::AnswerLoad() {
    co_await Delay(answerDelay);
    isLoaded = isInitialized && hasVideos;
    if (isLoaded) {
        Available().Send({});
    } else {
        Unavailable().Send();
    }
}

void LocalAds::Show() {
    Detach(Play());
}

Task<> LocalAds::Play() {
    bool canShow = std::exchange(isLoaded, false);
    co_await Delay(answerDelay);
    if (!canShow) {
        ShowFailed().Send({.code = 1, .text = "No video could be shown", .info = {}});
        co_return;
    }
    AdReward reward{"local", {"local-" + std::to_string(++videoCount)}};
    Opened().Send(reward.info);
    if (rewardDelay <= 0) Rewarded().Send(reward);
    Closed().Send(reward.info);
    if (rewardDelay > 0) {
        co_await Delay(rewardDelay);
        Rewarded().Send(reward);
    }
}

}  // namespace platform
