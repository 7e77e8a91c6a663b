#include "engine_core/common_ui/formations/deck_edit_character_information_ui.h"

#include "engine_core/common_data/decks/unit_character_position_type.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(DeckEditCharacterInformationUI, background, characterPortrayalUI, namePlateUI, statusSheet, battleSkillSheet,
          subCaptainSkillSheet, statusTab, subCaptainTab)

void DeckEditCharacterInformationUI::Initialize(common_data::UnitCharacterPositionType position) {
    bool isSubCaptain = position == common_data::UnitCharacterPositionType::SubCaptain;
    subCaptainTab->Owner().SetActive(isSubCaptain);
    if (!isSubCaptain && subCaptainTab->sheet->Owner().IsActiveSelf()) statusTab->SelectTab();
}

void DeckEditCharacterInformationUI::SetData(const Ref<common_data::UserTrainedCharacterData>& character,
                                             const Optional<common_data::CharacterStatus>& status) {
    CancellationToken token = latest.Renew();
    Owner().SetActive(bool(character));
    if (!character) return;
    background->SetColor(character->PlainCharacterData()->GrowthType());
    Detach(characterPortrayalUI->SetDataAsync(character->PlainCharacterData()->ImageId(), std::move(token)));
    namePlateUI->SetData(*character);
    statusSheet->SetData({character, status});
    subCaptainSkillSheet->SetData(character);
    battleSkillSheet->SetData(character);
}

}  // namespace engine_core::common_ui
