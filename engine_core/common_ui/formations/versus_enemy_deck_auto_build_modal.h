#pragma once

#include "engine_core/common_data/decks/versus_enemy_units.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/modals/modal_base.h"

namespace engine_core::common_ui {

// Asks what the game should look for when it builds a squad. No value if the player changes his mind.
WINDOW(VersusEnemyDeckAutoBuild, NoArguments, Optional<common_data::VersusEnemyDeckAutoBuildConfigData>)

class VersusEnemyDeckAutoBuildModal : public ModalBase<VersusEnemyDeckAutoBuildModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void Reset();
    void Apply();

    // The player can choose any number of elements.
    Link<CommonToggle> elementToggle;
    Link<SceneObject> elements;
    // The player can choose one stage at most.
    Link<ToggleAndLabel> stageToggle;
    Link<ToggleGroup> stages;
    Link<CommonButton> resetButton;
    Link<CommonButton> cancelButton;
    Link<CommonButton> applyButton;

    OrderedMap<common_data::CharacterElementType, Ref<CommonToggle>> elementToggles;
    OrderedMap<in_games::BattleStageType, Ref<CommonToggle>> stageToggles;
};

}  // namespace engine_core::common_ui
