#pragma once

#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/energies/user_energy_ui.h"
#include "engine_core/common_ui/training/training_scenario_ui.h"
#include "engine_core/pages/training_preparation/training_preparation_page_manager.h"

namespace engine_core::pages {

// The player chooses a scenario.
class TrainingPreparationSelectionScenarioPage : public PageBase<TrainingPreparationPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    // Turns to a scenario that has just been unlocked.
    Task<PageResult> OnAfterFadeIn() override;

private:
    using Scenario = common_data::TrainingScenarioMasterWrapData;

    // The id of the scenario that is in front when the page opens; 0 if there is none.
    int64_t FindFirst() const;
    void ShowFocused();

    Link<common_ui::UserTrainingScenarioScroll> trainingScenarioScroll;
    Link<OrnTextUI> scenarioNameText;
    Link<OrnTextUI> costText;
    Link<common_ui::UserEnergyUI> energyUI;
    // Whether a supporter gives advice when the training begins.
    Link<common_ui::CommonToggle> adviceCharacterToggle;
    Link<common_ui::CommonButton> nextButton;
    // A lock over the picture that springs open. The animation begins when the object is activated.
    Link<SceneObject> openingLock;
};

}  // namespace engine_core::pages
