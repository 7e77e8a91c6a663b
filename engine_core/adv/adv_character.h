#pragma once

#include "engine_core/engine_core.h"
#include "framework/sound/orn_sound_source.h"
#include "platform/animation/tween.h"
#include "platform/ui/canvas.h"
#include "platform/ui/image.h"

namespace engine_core::skeletons {
class CharacterModelRenderer;
}

namespace engine_core::adv {

class AdvMessageWindow;

// A character or an object on the stage of a story. Durations are 0 while the player skips or hurries.
class AdvCharacter : public Component {
public:
    // The present picture, and the one before it. The new one covers the old one while it fades in.
    Link<Image> picture;
    Link<Image> pictureBefore;

    // The 3D figure. When there is one, it is shown in place of the pictures, which then give it its faces.
    Link<skeletons::CharacterModelRenderer> character3DModelRenderer;

    // An object, not a character.
    bool isThing = false;

    void SetPicture(const Ref<Sprite>& sprite);
    // Loads a 3D figure by its id, such as "57_tracksuit".
    Task<> LoadModelAsync(std::string resourceId, CancellationToken token);
    // Starts a 3D figure's movement for a look such as "laughing_waving". If no word of the look names a movement, it
    // makes the usual one.
    void Act(const std::string& look, const std::string& usual = "sugoroku_idle");
    // Moves a 3D figure's lips until the text is written and the voice has ended.
    void Speak(const std::string& look, const AdvMessageWindow& text, const Ref<OrnSoundSource>& voice);
    // The distance from the middle of the stage. All places are given like this.
    float Position() const;
    void SetPosition(float x);
    Ref<Tween> MoveTo(float x, float seconds);
    // Lets the character enter from the nearer side, and leave to it.
    Ref<Tween> Enter(float seconds);
    Ref<Tween> Leave(float seconds);
    Ref<Tween> Jump(float seconds);
    // Characters who don't speak stand back a little.
    void Highlight(bool isOn);
    void ToFront();
    // Ties this object to another character or object. It stays in front of that one and moves along with it.
    void TieTo(AdvCharacter& carrier) { Owner().SetParent(&carrier.Owner()); }

protected:
    void OnUpdate() override;

private:
    RectTransform& Place() const { return static_cast<RectTransform&>(GetTransform()); }
    float Wings() const;
    bool IsSolid() const;
    Ref<AdvCharacter> Carrier() const { return Owner().Parent()->Get<AdvCharacter>(); }
    // The anchored position that corresponds to this place.
    Vector2 At(float x) const;
    // Turns a 3D figure to the middle of the stage, where the others stand.
    void TurnInwards(float x, float seconds);

    Link<const AdvMessageWindow> spokenText;
    Link<OrnSoundSource> spokenVoice;
};

}  // namespace engine_core::adv
