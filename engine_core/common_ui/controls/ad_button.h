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

// A button for something that may require watching an advert. It can only be touched if an advert is available or isn't
// needed.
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

// A button that draws from a lottery after a video. It shows how often the player can still use it, and the time until
// he can use it again.
class AdButton : public TimelyUI {
public:
    Link<OrnTextUI> descriptionText;
    Link<OrnTextUI> countText;
    Link<AdRewardButton> button;
    Link<SceneObject> timerRoot;
    Link<OrnTextUI> timerText;

    const Link<AdRewardButton>& Button() const { return button; }
    // Shows the reward. The button is hidden if there is none, or if the player has used it up.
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
