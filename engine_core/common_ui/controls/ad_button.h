#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/timely_ui.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/data/date_time.h"
#include "platform/streams/subscription.h"

namespace engine_core::common_data {
class AdRewardMasterWrapData;
}

namespace engine_core::common_ui {

// A button that may need an advert. Then it can only be touched while there is one to watch.
class AdRewardButton : public CommonButton {
public:
    void Offer(bool isOffered, bool needsVideo);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Refresh();

    bool isOffered = false;
    bool needsVideo = true;
    SubscriptionBag notices;
};

// Draws a lottery for watching a video: tells how often that is left, and how long until the next time.
class AdButton : public TimelyUI {
public:
    Link<OrnTextUI> descriptionText;
    Link<OrnTextUI> countText;
    Link<AdRewardButton> button;
    Link<SceneObject> timerRoot;
    Link<OrnTextUI> timerText;

    const Link<AdRewardButton>& Button() const { return button; }
    // Hides itself without a reward that can still be had.
    void SetData(const Ref<common_data::AdRewardMasterWrapData>& master);
    void UpdateState(int64_t times);

protected:
    void ShowNow() override;

private:
    int64_t remainingTimes = 0;
    bool needsVideo = true;
    DateTime nextGrantAt;
};

}  // namespace engine_core::common_ui
