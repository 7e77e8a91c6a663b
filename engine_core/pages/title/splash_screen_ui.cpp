#include "engine_core/pages/title/splash_screen_ui.h"

#include "engine_core/apps/app_manager.h"
#include "platform/animation/tween.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(SplashScreenUI, fadeDuration, skipButton, ground, jaDataList)

void SplashScreenUI::OnCreated() {
    if (skipButton) skipButton->OnClick().Subscribe(*this, [this](Unit) { Skip(); });
    for (const Data& data : jaDataList) data.splashImage->Owner().SetActive(&data == &jaDataList.First());
}

void SplashScreenUI::OnUpdate() {
    currentSplashRemainingTime = std::max(0.0f, currentSplashRemainingTime - static_cast<float>(Clock::DeltaTime()));
}

Task<> SplashScreenUI::PlayAsync(bool isWhenAppLaunch, CancellationToken token) {
    for (const Data& data : List<Data>(jaDataList)) {
        bool isFirst = data.splashImage == jaDataList.First().splashImage;
        if (!isFirst) co_await ShowSplashAsync(data.splashImage, token);
        double launchTime = isFirst && isWhenAppLaunch ? apps::AppManager::Instance()->SecondsUntilStart() : 0;
        co_await WaitAsync(data.waitDuration - static_cast<float>(launchTime), token);
        co_await HideSplashAsync(data.splashImage, token);
    }
}

Task<> SplashScreenUI::WaitAsync(float seconds, CancellationToken token) {
    currentSplashRemainingTime = seconds;
    if (seconds > 0) co_await WaitUntil([this] { return currentSplashRemainingTime <= 0; }, token);
}

Task<> SplashScreenUI::ShowSplashAsync(Link<Image> image, CancellationToken token) {
    image->SetAlpha(0);
    image->Owner().SetActive(true);
    co_await tweens::Fade(*image, 1, fadeDuration)->Wait(token);
}

Task<> SplashScreenUI::HideSplashAsync(Link<Image> image, CancellationToken token) {
    co_await tweens::Fade(*image, 0, fadeDuration)->Wait(token);
    image->Owner().SetActive(false);
}

void SplashScreenUI::Close() {
    Owner().SetActive(false);
}

}  // namespace engine_core::pages
