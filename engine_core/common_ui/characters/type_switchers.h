#pragma once

#include "engine_core/common_data/characters/character_growth_type.h"
#include "platform/objects/scene_object.h"

// These components show one of several objects that a layout has prepared, and hide the others. If the layout lacks the
// wanted one, nothing is shown.
namespace engine_core::common_ui {

// Chooses by a character's best status.
class CharacterStatusTypeSwitcherUI : public Component {
public:
    Maybe<SceneObject> powerUI;
    Maybe<SceneObject> staminaUI;
    Maybe<SceneObject> techniqueUI;
    Maybe<SceneObject> bodyUI;
    Maybe<SceneObject> quicknessUI;
    Maybe<SceneObject> visionUI;

    void SetType(common_data::CharacterGrowthType type);
};

// Chooses by the rarity of a scene card.
class SceneCardStatusTypeSwitcherUI : public Component {
public:
    Maybe<SceneObject> rarityRUI;
    Maybe<SceneObject> raritySRUI;
    Maybe<SceneObject> raritySSRUI;

    void SetType(int64_t rarity);
};

}  // namespace engine_core::common_ui
