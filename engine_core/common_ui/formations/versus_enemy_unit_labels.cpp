/*
 * Fills the small labels of a squad against the computer and the buttons that choose between
 * squads. The labels keep no state and show what they were last given. A select button also
 * remembers whether it is selected, and its enabled state decides whether SetSelected has an
 * effect.
 */
#include "engine_core/common_ui/formations/versus_enemy_unit_labels.h"

#include "engine_core/common_data/decks/versus_enemy_units.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/decks/tactics.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::UnitCharacterPositionType;

COMPONENT(VersusEnemyCombatPowerUI, combatPowerText)
COMPONENT(VersusEnemyUnitNumberUI, unitNumberText)
COMPONENT(VersusEnemyUnitRoleUI, unitRoleText)
COMPONENT(VersusEnemyDeckSelectButton, button, deckNameText, selectedMark, nonEditedObject)

void VersusEnemyCombatPowerUI::SetData(const common_data::VersusEnemyUnitCharacterData& character) {
    SetData(character.CombatPower());
    // The color depends on the position, so a caller that sets only the number has to set the
    // color itself.
    SetTextColorByCharacterPositionType(character.PositionType());
}

void VersusEnemyCombatPowerUI::SetTextColorByCharacterPositionType(UnitCharacterPositionType position) {
    bool isSecond = position == UnitCharacterPositionType::SubCaptain;
    combatPowerText->SetColor(
        value_assets::ColorValueAssetLoader::GetValue(isSecond ? "second.combat.power" : "white"));
}

void VersusEnemyUnitRoleUI::SetData(int64_t unitRoleMId) {
    auto role = master_data::DeckUnitRoleMasterObject::FindRow(unitRoleMId);
    unitRoleText->SetText(role ? common_data::ServerText(role->name) : "");
}

void VersusEnemyDeckSelectButton::Initialize(int32_t index) {
    // The index counts from 0 but the name from 1, so index 0 is shown as team 1.
    deckNameText->SetText(Format(Texts().ParamUnitAndFormat().TeamFormat(), index + 1));
}

void VersusEnemyDeckSelectButton::SetSelected(bool value) {
    // Neither the flag nor the mark changes while the button is off, not even for false.
    if (!button->IsInteractableSelf()) return;
    isSelected = value;
    selectedMark->SetActive(value);
}

void VersusEnemyDeckSelectButton::SetEnable(bool isOn) {
    // Hides the mark when switching on as well, so SetSelected(true) has to come after
    // SetEnable(true) to show it.
    selectedMark->SetActive(false);
    nonEditedObject->SetActive(!isOn);
    button->SetInteractable(isOn);
}

}  // namespace engine_core::common_ui
