#pragma once

#include "engine_core/adv/adv_character.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/render/particle_system.h"

namespace engine_core::adv {

// The stage of a story: a place, and who stands before it.
class TessaroAdvWorldUI : public Component {
public:
    Link<Image> background;
    // Behind the place: no page shows at the edges of a stage that moves.
    Link<Image> backdrop;
    // Falls before everybody who stands outside.
    Link<ParticleSystem> rain;
    Link<Transform> characterRoot;
    Ref<AdvCharacter> characterPrefab;
    // Before the stage and behind the texts.
    Link<Image> fade;
    // Where or when a scene plays.
    Link<OrnTextUI> caption;

    void SetBackground(const Ref<Sprite>& sprite, bool isInRain = false);
    void SetCaption(const std::string& text);
    // Somebody who has the name already goes to the place.
    Ref<AdvCharacter> Create(const std::string& name, float x);
    // None for who isn't there.
    Ref<AdvCharacter> Find(const std::string& name) const;
    void Delete(const std::string& name);
    void DeleteAll();
    // As it was before the story.
    void Reset();
    // All others stand back. Nobody does if none of them is there.
    void Highlight(const List<std::string>& names);

    Ref<Tween> Shake(float seconds);
    Ref<Tween> Zoom(float x, float factor, float seconds);
    Ref<Tween> Fade(Color color, float seconds);

private:
    std::map<std::string, Link<AdvCharacter>> characters;
};

}  // namespace engine_core::adv
