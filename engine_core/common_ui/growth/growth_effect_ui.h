#pragma once

#include "engine_core/addressables/image_id.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/running_number.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "engine_core/common_ui/taps.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::common_ui {

// Celebrates who has grown, joined or won, over the whole page, until the player touches it.
class GrowthEffectUI : public Component, public TapTarget {
public:
    struct News {
        ImageId characterImageId{};
        // If set, a scene card is shown and not a character.
        int64_t sceneCardMId = 0;
        std::string title;
        std::string name;
        // Equal for somebody new, who has no level to celebrate.
        int64_t beforeLevel = 0;
        int64_t afterLevel = 0;
        // Skills that the growth has opened.
        List<common_data::SkillData> newPowers = List<common_data::SkillData>::Empty();
    };
    Task<> PlayAsync(News news, CancellationToken token);

protected:
    void OnCreated() override;
    // A player who leaves the page has seen enough.
    void OnDisabled() override { isTouched = true; }

private:
    // Moves the stage up and makes it smaller if new skills are listed below it.
    void PlaceStage(bool isAboveSkills);

    Link<RectTransform> stage;
    Link<CharacterPortrayalUI> characterPortrayalUI;
    Link<SceneCardLargeImageUI> sceneCardImage;
    Link<SkillListUI> newPowers;
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> nameText;
    Link<SceneObject> levels;
    Link<OrnTextUI> beforeLevelText;
    Link<RunningNumber> levelNumber;
    Link<CommonButton> closeButton;
    Link<UITransitionAnimator> transition;

    ShownWhileHeld showings{*this};
    bool isTouched = false;
};

}  // namespace engine_core::common_ui
