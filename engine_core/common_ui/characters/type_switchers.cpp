/*
 * Shows the object that belongs to a growth type or a rarity and hides its siblings. Both methods
 * set each linked object on every call, so they can be called again with another value without a
 * reset in between.
 */
#include "engine_core/common_ui/characters/type_switchers.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(CharacterStatusTypeSwitcherUI, powerUI, staminaUI, techniqueUI, bodyUI, quicknessUI, visionUI)
COMPONENT(SceneCardStatusTypeSwitcherUI, rarityRUI, raritySRUI, raritySSRUI)

void CharacterStatusTypeSwitcherUI::SetType(common_data::CharacterGrowthType type) {
    using enum common_data::CharacterGrowthType;
    // A layout may leave out some of the six objects; those are skipped.
    auto show = [type](const Maybe<SceneObject>& object, common_data::CharacterGrowthType own) {
        if (object) object->SetActive(type == own);
    };
    show(powerUI, Power);
    show(staminaUI, Stamina);
    show(techniqueUI, Technique);
    show(bodyUI, Body);
    show(quicknessUI, Quickness);
    show(visionUI, Vision);
}

// With a number other than 1, 2 or 3, such as 0, the three objects are hidden.
void SceneCardStatusTypeSwitcherUI::SetType(int64_t rarity) {
    if (rarityRUI) rarityRUI->SetActive(rarity == 1);
    if (raritySRUI) raritySRUI->SetActive(rarity == 2);
    if (raritySSRUI) raritySSRUI->SetActive(rarity == 3);
}

}  // namespace engine_core::common_ui
