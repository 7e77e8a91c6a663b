#pragma once

#include "engine_core/adv/adv_character.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/render/particle_system.h"

namespace engine_core::adv {

// The stage of a story: the picture of a place, and the people and things in front of it.
class TessaroAdvWorldUI : public Component {
public:
    Link<Image> background;
    // This lies behind the place, so that no page shows at the edges of a stage that moves.
    Link<Image> backdrop;
    // The rain falls in front of everybody who stands outside.
    Link<ParticleSystem> rain;
    Link<Transform> characterRoot;
    Ref<AdvCharacter> characterPrefab;
    // Covers the stage for fades. It lies behind the texts.
    Link<Image> fade;
    // Shows the place or time of a scene in words.
    Link<OrnTextUI> caption;

    void SetBackground(const Ref<Sprite>& sprite, bool isInRain = false);
    void SetCaption(const std::string& text);
    // Puts a character on the stage. If he is there already, he moves to the new place.
    Ref<AdvCharacter> Create(const std::string& name, float x);
    // The character or object with this name. Null if it isn't on the stage.
    Ref<AdvCharacter> Find(const std::string& name) const;
    void Delete(const std::string& name);
    void DeleteAll();
    // Resets the stage to its state before the story.
    void Reset();
    // Highlights these characters, and dims all others. If none of them is there, nobody is dimmed. Things never are.
    void Highlight(const List<std::string>& names);

    Ref<Tween> Shake(float seconds);
    Ref<Tween> Zoom(float x, float factor, float seconds);
    Ref<Tween> Fade(Color color, float seconds);

private:
    std::map<std::string, Link<AdvCharacter>> characters;
};

}  // namespace engine_core::adv
