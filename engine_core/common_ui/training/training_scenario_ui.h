#pragma once

#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/common_ui/images/cancellable_image_base.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// The large picture of a scenario.
class TrainingScenarioJacketUI : public CancellableImageBase {
public:
    Task<bool> SetImageAsync(int64_t scenarioMId, CancellationToken token);
};

class UserTrainingScenarioScrollItem : public ScrollItemBase<common_data::TrainingScenarioMasterWrapData> {
protected:
    void SetDataProtected(const Ref<common_data::TrainingScenarioMasterWrapData>& scenario,
                          CancellationToken rxToken) override;

private:
    Link<TrainingScenarioJacketUI> jacketUI;
    Link<CommonButton> detailButton;
    // A button for the festival's prizes. It is shown while trainings in this scenario earn any.
    Link<CommonButton> festivalPrizesButton;
    // The cover of a locked scenario, with the condition for opening it.
    Link<SceneObject> lockCover;
    Link<OrnTextUI> lockText;
};

// Scenarios, one at a time. The player turns from one to the next.
class UserTrainingScenarioScroll
    : public BannerScrollBase<UserTrainingScenarioScrollItem, common_data::TrainingScenarioMasterWrapData> {};

}  // namespace engine_core::common_ui
