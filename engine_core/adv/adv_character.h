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

// A character or an object on the stage. Durations are 0 for players in a hurry.
class AdvCharacter : public Component {
public:
    // The picture, and the one before it, which it covers while it appears.
    Link<Image> picture;
    Link<Image> pictureBefore;

    // Shows itself in place of pictures, which then are its faces.
    Link<skeletons::CharacterModelRenderer> character3DModelRenderer;

    void SetPicture(const Ref<Sprite>& sprite);
    // Loads a 3D figure by its id, such as "57_tracksuit".
    Task<> LoadModelAsync(std::string resourceId, CancellationToken token);
    // "laughing_waving": what a solid figure does meanwhile. Without a word for it, something usual.
    void Act(const std::string& look, const std::string& usual = "sugoroku_idle");
    // A solid figure moves its lips until that text is written, and its voice silent.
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
    // Ties it to another character or object, in front of which it moves along.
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
