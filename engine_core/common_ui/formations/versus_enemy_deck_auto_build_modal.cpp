/*
 * Lets the player choose elements and a stage for building a squad automatically. OnPreOpen copies
 * a toggle for each choice and keeps it in a map by its type; Reset and Apply work only through
 * these toggles, so the choice has no other state until Apply gathers it into the result.
 */
#include "engine_core/common_ui/formations/versus_enemy_deck_auto_build_modal.h"

#include "engine_core/common_ui/characters/character_badges.h"
#include "engine_core/extensions/enum_extensions.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::CharacterElementType;
using in_games::BattleStageType;

COMPONENT(VersusEnemyDeckAutoBuildModal, elementToggle, elements, stageToggle, stages, resetButton, cancelButton,
          applyButton)

Task<> VersusEnemyDeckAutoBuildModal::OnPreOpen() {
    for (auto type : {CharacterElementType::Power, CharacterElementType::Technique, CharacterElementType::Mind}) {
        Ref<CommonToggle> toggle = Copy(elementToggle.Get(), elements.get());
        // Switches the copy on, whatever state the template has in the scene.
        toggle->Owner().SetActive(true);
        toggle->GetInChildren<CharacterElementTypeBadgeUI>()->SetTypeSprite(type);
        elementToggles.Set(type, toggle);
    }
    // Only stages on which matches are played and that have a name are offered.
    using enum BattleStageType;
    for (auto type : {BattleStage1, BattleStage2, BattleStage3, BattleStage4}) {
        Ref<ToggleAndLabel> entry = Copy(stageToggle.Get(), &stages->Owner());
        entry->Owner().SetActive(true);
        entry->Label().SetText(extensions::ToStageName(type));
        // The map keeps only the toggle inside the entry, which is all that Apply has to read.
        stageToggles.Set(type, Ref<CommonToggle>(&entry->Toggle()));
    }
    OnTap(resetButton, [this] { Reset(); });
    OnTap(cancelButton, [this] { CloseModal(); });
    OnTap(applyButton, [this] { Apply(); });
    co_return;
}

void VersusEnemyDeckAutoBuildModal::Reset() {
    for (const auto& [type, toggle] : elementToggles) toggle->SetIsOnSilently(false);
    // Stages are cleared through their group, elements one by one, as they have none here.
    stages->SetAllOff();
}

void VersusEnemyDeckAutoBuildModal::Apply() {
    common_data::VersusEnemyDeckAutoBuildConfigData wishes;
    for (const auto& [type, toggle] : elementToggles) {
        if (toggle->IsOn()) wishes.elements.Add(type);
    }
    // With no stage on, the stage keeps the default of the config data.
    for (const auto& [type, toggle] : stageToggles) {
        if (toggle->IsOn()) wishes.stage = type;
    }
    CloseWith(wishes);
}

}  // namespace engine_core::common_ui
