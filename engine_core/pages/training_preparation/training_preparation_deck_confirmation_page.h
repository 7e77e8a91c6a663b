#pragma once

#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/training/training_start_cost_ui.h"
#include "engine_core/pages/training_preparation/training_preparation_page_manager.h"

namespace engine_core::pages {

// The last page before the training: shows the complete deck, and what the start costs.
class TrainingPreparationDeckConfirmationPage : public PageBase<TrainingPreparationPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    Task<> Start(CancellationToken token);

    Link<common_ui::CharacterBackgroundColorSetter> background;
    Link<common_ui::CharacterPortrayalUI> traineeUI;
    Link<common_ui::UserPlainCharacterNamePlateUI> namePlateUI;
    Link<OrnTextUI> scenarioText;
    Link<common_ui::TrainingSupportDeckUI> deckUI;
    Link<common_ui::TrainingStartCostUI> costUI;
    Link<common_ui::CommonButton> startButton;
};

}  // namespace engine_core::pages
