#pragma once

#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_ui/controls/timely_ui.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"

namespace engine_core::pages {

// For how long the player still earns more in a festival: nothing shows without it.
class TrainingFestivalBonusUI : public common_ui::TimelyUI {
public:
    Task<> SetFestivalAsync(Ref<common_data::TrainingFestivalData> festival, CancellationToken token);

protected:
    void ShowNow() override;

private:
    Link<SceneObject> balloon;
    Link<OrnTextUI> remainingTimeText;

    int64_t festivalMId = 0;
};

class TrainingFestivalBannerScrollItem : public common_ui::ScrollItemBase<common_data::TrainingFestivalData> {
protected:
    void SetDataProtected(const Ref<common_data::TrainingFestivalData>& festival, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonWebImage> logo;
    Link<OrnTextUI> festivalNameText;
    // While its points can be earned.
    Link<SceneObject> pointsBalloon;
    Link<TrainingFestivalBonusUI> bonus;
    // Rewards of its missions wait.
    Link<SceneObject> badge;
};

// The festivals that run now.
class TrainingFestivalBannerScroll
    : public common_ui::BannerScrollBase<TrainingFestivalBannerScrollItem, common_data::TrainingFestivalData> {
public:
    void ShowRunningOnes();
};

// Tells what it is, the first time, and leads to the trainings that earn its points.
Task<> EnterFestival(Ref<common_data::TrainingFestivalData> festival, CancellationToken token);

}  // namespace engine_core::pages
