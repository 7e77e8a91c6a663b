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

// A section has ended: the trainee leaps into the picture, the goal comes down in front of him, and the stamp falls on
// it. Then the whole way shows with all its goals.
class TrainingSectionResultPage : public TrainingTipPageBase {
public:
    Link<TrainingSectionScrollItem> sectionResultScrollItem;
    Link<OrnTextUI> resultText;
    // Tells how far the trainee has come, if he has missed the goal.
    Link<OrnTextUI> reachedText;
    // Each stamp has its own light.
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
    // Covers both buttons while something moves. A touch on it shows the end at once.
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
