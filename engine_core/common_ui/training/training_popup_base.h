#pragma once

#include "engine_core/common_ui/taps.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::common_ui {

class CommonButton;
class UITransitionAnimator;
struct TrainingPace;

// Base of popups about a reward in a training, which stay until the player touches the screen. In the layout the object
// is inactive. It covers the whole screen, so that a touch anywhere closes it. A derived class fills itself and then
// calls `ShowAsync`:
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
    // "Tap to Continue". It appears when the popup begins to wait for a touch.
    Maybe<SceneObject> tapHint;

protected:
    // Returns when the popup has closed. `closesByItself` is called as soon as everything is visible. If it answers
    // true, the popup closes after a moment without a touch.
    Task<> ShowAsync(TrainingPace pace, std::function<bool()> closesByItself, CancellationToken token);

private:
    ShownWhileHeld showings{*this};
};

// A short message that runs across the board, for example at a check-point or at the beginning of an exercise. It needs
// no touch.
class TrainingTriggeredUI : public Component {
public:
    Task<> OpenAndWaitCloseAsync(TrainingPace pace, CancellationToken token);
    // The same in two steps, for a message that has to stay while something else happens.
    Task<> OpenAsync(TrainingPace pace, CancellationToken token);
    Task<> CloseAsync(TrainingPace pace, CancellationToken token);

protected:
    // Whether it is skipped or cut short if the player is in a hurry. Otherwise it is only faster.
    virtual bool CanBeSkipped() const { return false; }

private:
    bool IsSkipped(const TrainingPace& pace) const;
};

}  // namespace engine_core::common_ui
