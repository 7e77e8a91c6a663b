#pragma once

#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/characters/trained_character_sheets.h"

namespace engine_core::common_ui {

// All about whom the player looks at, beside the list that he chooses from: his portrait, and sheets for his statuses
// and skills.
class DeckEditCharacterInformationUI : public Component {
public:
    // Hidden for nobody.
    void SetData(const Ref<common_data::UserTrainedCharacterData>& character);

protected:
    void OnDestroyed() override { latest.Cancel(); }

private:
    Link<CharacterBackgroundColorSetter> background;
    Link<CharacterPortrayalUI> characterPortrayalUI;
    Link<UserTrainedCharacterStatusSheet> statusSheet;
    Link<OwnedBattleSkillSheet> battleSkillSheet;
    RenewableSource latest;
};

}  // namespace engine_core::common_ui
