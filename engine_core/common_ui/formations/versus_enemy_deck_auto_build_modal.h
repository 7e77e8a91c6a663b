#pragma once

#include "engine_core/common_data/decks/versus_enemy_units.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/modals/modal_base.h"

namespace engine_core::common_ui {

// What a squad should be good at that is built by itself; nothing if the player would rather not.
WINDOW(VersusEnemyDeckAutoBuild, NoArguments, Optional<common_data::VersusEnemyDeckAutoBuildConfigData>)

class VersusEnemyDeckAutoBuildModal : public ModalBase<VersusEnemyDeckAutoBuildModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void Reset();
    void Apply();

    // Any number of them.
    Link<CommonToggle> elementToggle;
    Link<SceneObject> elements;
    // One at most.
    Link<ToggleAndLabel> stageToggle;
    Link<ToggleGroup> stages;
    Link<CommonButton> resetButton;
    Link<CommonButton> cancelButton;
    Link<CommonButton> applyButton;

    OrderedMap<common_data::CharacterElementType, Ref<CommonToggle>> elementToggles;
    OrderedMap<in_games::BattleStageType, Ref<CommonToggle>> stageToggles;
};

}  // namespace engine_core::common_ui
