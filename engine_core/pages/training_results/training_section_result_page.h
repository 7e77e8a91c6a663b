#pragma once

#include "engine_core/pages/training/training_page_bases.h"
#include "platform/animation/animator.h"

namespace engine_core::common_ui {
class CelebrationUI;
class CommonAddressableAssetImage;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

class TrainingScenarioProgressUI;
class TrainingSectionScrollItem;

// The result of a section. The trainee jumps into the picture, the goal comes down in front of him, and a stamp falls
// on it. Then all goals of the training are shown.
class TrainingSectionResultPage : public TrainingTipPageBase {
public:
    Link<TrainingSectionScrollItem> sectionResultScrollItem;
    Link<OrnTextUI> resultText;
    // The prize, or how far the trainee has come if he has missed the goal.
    Link<OrnTextUI> reachedText;
    // The stamps, each with an effect of its own.
    Link<SceneObject> successStamp;
    Link<SceneObject> failureStamp;
    Link<SceneObject> successLight;
    Link<SceneObject> failureLight;
    Link<common_ui::CelebrationUI> celebration;
    Link<common_ui::CommonAddressableAssetImage> traineePicture;
    Link<Animator> result;
    Link<SceneObject> progress;
    Link<TrainingScenarioProgressUI> progressUI;
    Link<common_ui::CommonButton> openProgressButton;
    Link<common_ui::CommonButton> closeButton;
    // Covers both buttons during an animation. A touch ends the animation.
    Link<common_ui::CommonButton> everywhere;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;
    Task<> PlayMusicAsync(CancellationToken token) override;
    Task<> UpdateHeaderUIOnPreOpenAsync(CancellationToken token) override;

private:
    const common_data::TrainingSectionResultData& Ended() const;
    const char* State() const { return Ended().isSuccess ? "Reached" : "Missed"; }
    Task<> ShowResultAsync(CancellationToken token);
    Task<> ShowProgressAsync(CancellationToken token);

    bool isHurried = false;
};

}  // namespace engine_core::pages
