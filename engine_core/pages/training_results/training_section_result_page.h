#pragma once

#include "engine_core/pages/training/training_page_bases.h"

namespace engine_core::pages {

class TrainingScenarioProgressUI;
class TrainingSectionScrollItem;

// A section has ended: its card falls, the stamp comes down on it, and then the whole way shows with all its goals.
class TrainingSectionResultPage : public TrainingTipPageBase {
public:
    Link<TrainingSectionScrollItem> sectionResultScrollItem;
    Link<OrnTextUI> resultText;
    Link<SceneObject> successStamp;
    Link<SceneObject> failureStamp;
    Link<SceneObject> result;
    Link<SceneObject> progress;
    Link<TrainingScenarioProgressUI> progressUI;
    Link<common_ui::CommonButton> openProgressButton;
    Link<common_ui::CommonButton> closeButton;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;
    Task<> PlayMusicAsync(CancellationToken token) override;
    Task<> UpdateHeaderUIOnPreOpenAsync(CancellationToken token) override;

private:
    void ShowProgress();
};

}  // namespace engine_core::pages
