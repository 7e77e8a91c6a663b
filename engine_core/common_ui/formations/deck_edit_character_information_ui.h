#pragma once

#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/characters/trained_character_sheets.h"
#include "engine_core/common_ui/sheets/sheet_tab.h"

namespace engine_core::common_data {
enum class UnitCharacterPositionType : int32_t;
}

namespace engine_core::common_ui {

// Details about the character that is selected in a list: his portrait, and sheets for his statuses and skills.
class DeckEditCharacterInformationUI : public Component {
public:
    Link<UserTrainedCharacterNamePlateUI> namePlateUI;

    // The sheet for a vice-captain's skills is only shown if the place is that of a vice-captain.
    void Initialize(common_data::UnitCharacterPositionType position);
    // Hidden for nobody. Who is tired has other statuses than his own.
    void SetData(const Ref<common_data::UserTrainedCharacterData>& character,
                 const Optional<common_data::CharacterStatus>& status = {});

protected:
    void OnDestroyed() override { latest.Cancel(); }

private:
    Link<CharacterBackgroundColorSetter> background;
    Link<CharacterPortrayalUI> characterPortrayalUI;
    Link<UserTrainedCharacterStatusSheet> statusSheet;
    Link<OwnedBattleSkillSheet> battleSkillSheet;
    Link<OwnedSubCaptainBattleSkillSheet> subCaptainSkillSheet;
    Link<SheetTab> statusTab;
    Link<SheetTab> subCaptainTab;
    RenewableSource latest;
};

}  // namespace engine_core::common_ui
