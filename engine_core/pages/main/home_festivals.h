#pragma once

#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/training/training_festival_bonus_ui.h"

namespace engine_core::pages {

class TrainingFestivalBannerScrollItem : public common_ui::ScrollItemBase<common_data::TrainingFestivalData> {
protected:
    void SetDataProtected(const Ref<common_data::TrainingFestivalData>& festival, CancellationToken rxToken) override;

private:
    void ShowBadge(const common_data::TrainingFestivalData& festival);

    Link<common_ui::CommonWebImage> logo;
    Link<OrnTextUI> festivalNameText;
    // Shown while the festival's points can be earned.
    Link<SceneObject> pointsBalloon;
    Link<common_ui::TrainingFestivalBonusUI> bonus;
    // A mark that shows that rewards of the festival's missions can be collected.
    Link<SceneObject> badge;
};

// The festivals that are running.
class TrainingFestivalBannerScroll
    : public common_ui::BannerScrollBase<TrainingFestivalBannerScrollItem, common_data::TrainingFestivalData> {
public:
    void ShowRunningOnes();
};

}  // namespace engine_core::pages
