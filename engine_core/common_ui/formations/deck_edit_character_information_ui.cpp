#include "engine_core/common_ui/formations/deck_edit_character_information_ui.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(DeckEditCharacterInformationUI, background, characterPortrayalUI, statusSheet, battleSkillSheet)

void DeckEditCharacterInformationUI::SetData(const Ref<common_data::UserTrainedCharacterData>& character) {
    CancellationToken token = latest.Renew();
    Owner().SetActive(bool(character));
    if (!character) return;
    background->SetColor(character->PlainCharacterData()->GrowthType());
    Detach(characterPortrayalUI->SetDataAsync(character->PlainCharacterData()->ImageId(), std::move(token)));
    statusSheet->SetData({character});
    battleSkillSheet->SetData(character);
}

}  // namespace engine_core::common_ui
