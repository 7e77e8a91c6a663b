#pragma once

#include "engine_core/common_ui/taps.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::common_ui {

class CommonButton;
class UITransitionAnimator;
struct TrainingPace;

// The base of popups that tell about a gain in a training until the player touches the screen. The object is inactive
// in its layout, and covers the screen, so that a touch anywhere counts. A derived class fills itself and then calls
// `ShowAsync`:
//
//     Task<> TrainingTipGotUI::OpenAndWaitCloseAsync(int64_t tips, TrainingPace pace, CancellationToken token) {
//         tipsText->SetNumber(tips);
//         co_await ShowAsync(pace, pace.isAutoAdvanceMode, token);
//     }
class TrainingPopupBase : public Component, public TapTarget {
public:
    Link<CommonButton> nextButton;
    // The part above the cover that opens and closes.
    Link<UITransitionAnimator> transition;

protected:
    // Returns when the popup has closed. `closesByItself` is called as soon as everything is visible. If it answers
    // true, the popup closes after a moment without a touch.
    Task<> ShowAsync(TrainingPace pace, std::function<bool()> closesByItself, CancellationToken token);

private:
    ShownWhileHeld showings{*this};
};

// A line that runs across the board and is gone again: a check-point, the beginning of an exercise. Nobody has to touch
// anything, and who wants to get on sees none of it, or no more of it.
class TrainingTriggeredUI : public Component {
public:
    Task<> OpenAndWaitCloseAsync(TrainingPace pace, CancellationToken token);
    // The same in two steps, for a popup that stays open meanwhile.
    Task<> OpenAsync(TrainingPace pace, CancellationToken token);
    Task<> CloseAsync(TrainingPace pace, CancellationToken token);
};

}  // namespace engine_core::common_ui
