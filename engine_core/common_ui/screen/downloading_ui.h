#pragma once

#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "platform/ui/label.h"
#include "platform/ui/slider.h"

namespace engine_core::common_ui {

// The progress of a download.
class DownloadingUI : public Component {
public:
    Link<UITransitionAnimator> transition;
    Link<Slider> slider;
    Link<Label> percentText;

    // Opens with a progress of 0.
    Task<> ShowAsync(CancellationToken token);
    void Hide();
    // Sets the progress, from 0 to 1.
    void SetProgress(float value);

private:
    Task<> HideAsync();
};

}  // namespace engine_core::common_ui
