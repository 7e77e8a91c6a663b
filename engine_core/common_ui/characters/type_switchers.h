#pragma once

#include "engine_core/common_data/characters/character_growth_type.h"
#include "platform/objects/scene_object.h"

// One of several objects that a layout has prepared; the others are hidden. Those that it leaves out show nothing.
namespace engine_core::common_ui {

// By what a character grows best in.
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

// By the rarity of a scene card.
class SceneCardStatusTypeSwitcherUI : public Component {
public:
    Maybe<SceneObject> rarityRUI;
    Maybe<SceneObject> raritySRUI;
    Maybe<SceneObject> raritySSRUI;

    void SetType(int64_t rarity);
};

}  // namespace engine_core::common_ui
