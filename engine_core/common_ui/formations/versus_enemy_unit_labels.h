#pragma once

#include "engine_core/common_data/decks/unit_character_position_type.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/image.h"

namespace engine_core::common_data {
class VersusEnemyUnitCharacterData;
}

// Labels beside the places of a squad against the computer.
namespace engine_core::common_ui {

// A vice-captain's stands out.
class VersusEnemyCombatPowerUI : public Component {
public:
    Link<OrnTextUI> combatPowerText;

    void SetData(const common_data::VersusEnemyUnitCharacterData& character);
    void SetData(int64_t combatPower) { combatPowerText->SetNumber(combatPower); }
    void SetTextColorByCharacterPositionType(common_data::UnitCharacterPositionType position);
};

class VersusEnemyUnitNumberUI : public Component {
public:
    Link<OrnTextUI> unitNumberText;

    void SetData(int64_t unitNumber) { unitNumberText->SetPlainText(std::to_string(unitNumber)); }
};

class VersusEnemyUnitRoleUI : public Component {
public:
    Link<OrnTextUI> unitRoleText;

    // Shows the role's name, or nothing if the tables lack the role.
    void SetData(int64_t unitRoleMId);
};

// Chooses one of several squads.
class VersusEnemyDeckSelectButton : public Component {
public:
    Link<CommonButton> button;
    Link<OrnTextUI> deckNameText;
    Link<SceneObject> selectedMark;
    // This covers a button that is off.
    Link<SceneObject> nonEditedObject;

    void Initialize(int32_t index);
    bool IsSelected() const { return isSelected; }
    // Does nothing while the button is disabled.
    void SetSelected(bool value);
    void SetEnable(bool isOn);

private:
    bool isSelected = false;
};

}  // namespace engine_core::common_ui
